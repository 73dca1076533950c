#!/usr/bin/env bash
# Content and developer tools: ./tool shows the list.
cd "$(dirname "$0")" || exit 1
. ./.ci/prepare || exit 1
build Tools || exit 1
exec dotnet artifacts/bin/Tools/release/Ballclub.Tools.dll "$@"
