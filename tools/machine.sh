# What ./play, ./test and ./bench share: a machine that has what they need, and builds that are not made twice.

# The last one: without it the SDK ends at once where there is no ICU, as on a small Debian. The game uses none.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

virtual_screen=(libGL.so.1=libgl1 xvfb-run=xvfb xauth=xauth)

# prepare [LIBRARY-OR-COMMAND=PACKAGE ...]: installs the .NET SDK and the Debian packages of those that are missing.
# Without root it names the command that does so, and ends.
prepare() {
    local known entry missing=() sdk=dotnet-sdk-10.0
    if ! [[ $(dotnet --list-sdks 2>/dev/null) =~ (^|$'\n')10\. ]]; then
        is_offered $sdk || { echo "Gatehouse needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2; exit 1; }
        missing=($sdk)
    fi

    # The SDK needs OpenSSL and certificates, and brings neither.
    ! command -v apt-get >/dev/null || set -- openssl=ca-certificates "$@"
    known=$(/sbin/ldconfig -p 2>/dev/null || true)
    for entry in "$@"; do
        [[ $known == *"${entry%=*} "* ]] || command -v "${entry%=*}" >/dev/null || missing+=("${entry#*=}")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    if ! command -v apt-get >/dev/null; then
        echo "Gatehouse needs what Debian calls: ${missing[*]}" >&2
        exit 1
    elif [ "$(id -u)" != 0 ]; then
        echo "Gatehouse needs a few packages. Install them with: sudo apt-get update && sudo apt-get install -y ${missing[*]}" >&2
        exit 1
    fi

    echo "Installing ${missing[*]} ..." >&2
    run_apt update && run_apt install -y --no-install-recommends "${missing[@]}" || exit 1
}

# run_apt COMMAND ...: waits while another program installs something, as a new machine does by itself after its first start.
run_apt() {
    local output told=
    until output=$(LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get "$@" 2>&1 </dev/null); do
        [[ $output == *"Could not get lock"* ]] || { echo "$output" | tail -5 >&2; return 1; }
        [ $told ] || echo "Waiting until another program has finished installing ..." >&2
        told=yes
        sleep 1
    done
}

# is_offered PACKAGE: the system's own source of packages has it. A new machine must ask for their list first.
is_offered() {
    [ "$(id -u)" != 0 ] || ! command -v apt-get >/dev/null || run_apt update
    apt-cache show "$1" >/dev/null 2>&1
}

# build PROJECT [FOLDER ...]: makes a release build in PROJECT/bin/ready if a source has changed since the last one, also in the
# other folders that it uses. It is quiet unless it fails.
build() {
    local stamp="$1/bin/built-from" sources output
    sources=$(find src "$@" Directory.*.props global.json \( -name bin -o -name obj \) -prune -o -type f -printf '%p %T@\n' | LC_ALL=C sort | cksum)
    [ "$sources" != "$(cat "$stamp" 2>/dev/null)" ] || return 0

    echo "Building ..." >&2
    # Code that is compiled for this machine beforehand starts in half the time. Without the package that does it, the game still runs.
    publish "$1" -p:PublishReadyToRun=true >/dev/null || output=$(publish "$1") ||
        { sed -E 's/^[^(]*\.csproj : //; s/ \[[^]]*\.csproj\]$//' <<<"$output" | awk '!seen[$0]++' >&2; exit 1; }
    echo "$sources" >"$stamp"
}

publish() {
    dotnet publish "$1" -c Release -p:PublishDir=bin/ready/ -v quiet --nologo -p:PublishContent=false "${@:2}" 2>&1 </dev/null
}
