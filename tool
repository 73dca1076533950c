#!/usr/bin/env bash
# Content and developer tools: ./tool shows the list.
cd "$(dirname "$0")" || exit 1
. ./.ci/prepare || exit 1
# Mistakes in the art don't keep the program from being built that reports them.
export BALLCLUB_BAKE=lenient
build Tools || exit 1
case " $* " in
    *" --headless "*) run Tools quiet "$@" ;;
    " preview "* | " camera "*" --shot "* | " bench "* | " pictures "* | " film "* | *" --film "* | *" --window "*) run Tools window "$@" ;;
    *) run Tools quiet "$@" ;;
esac
