#!/usr/bin/env bash
# Content and developer tools: ./tool shows the list.
cd "$(dirname "$0")" || exit 1
. ./.ci/prepare || exit 1
dotnet build src/Tools -c Release -v quiet --nologo || exit 1
exec dotnet artifacts/bin/Tools/release/Ballclub.Tools.dll "$@"
