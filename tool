#!/usr/bin/env bash
# Content and developer tools: ./tool shows the list.
cd "$(dirname "$(readlink -f "$0")")" || exit 1
. ./.ci/prepare || exit 1
# Mistakes in the content must not prevent a build of the program that reports them. But those who play or measure would get the
# figures of an older version of a table, so they hear of its mistakes first.
case "${1:-}" in
    bat | campaign | economy | field | film | hand | league | match | worth) ;;
    *) export BALLCLUB_BAKE=lenient ;;
esac
build Tools || exit 1
# Measured code is compiled as in the game, and not as in a tool that soon ends (see Directory.Build.props). These numbers are hexadecimal.
[ "${1:-}" != bench ] || export DOTNET_TieredPGO=1 DOTNET_TC_CallCountingDelayMs=64 DOTNET_TC_CallCountThreshold=1E
case " $* " in
    *" --headless "* | *" --help "* | *" -h "*) run Tools quiet "$@" ;;
    " preview "* | " camera "*" --shot "* | " bench "* | " pictures "* | " film "* | *" --film "* | *" --window "*) run Tools window "$@" ;;
    *) run Tools quiet "$@" ;;
esac
