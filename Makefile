# make play [TESTERS=1]               starts the client with its servers, in a window (player demo, password demo1; the
#                                     code for a new account is 1234); TESTERS=1 shows the testers' panels
# make play GAME=gravona [LOCAL=1]    the same, logged in and in that game; LOCAL=1: on its own, against its local server
# make game GAME=harbour LIKE=haldrune  begins a game as a copy of one that is like it; the lobby offers it
# make test [ONLY="gravona net"]      runs every test, or those modules' tests, without a screen
# make debug ONLY="gravona net"       compiles those modules with all that a debugger wants to know, and opens the first
#                                     one's tests in gdb
# make look GAME=gravona [SPEAKS=vn]  plays each of its deals, and puts pictures of it on one page, build/sheet.png;
#                                     SPEAKS: in that language (th, khm, vn, mm)
# make layout [ONLY=gravona] [SCREEN="1138 en"]  plays and opens everything on a screen of that width and in that
#                                     language, and tells what a player can't read or reach; ONLY=tour: the lobby
# make ears [ONLY=gravona]            plays every game, or those, and tells what a player who listens would complain of
# make games [ONLY=gravona]           plays every game, or those, in a Release build, and prints what each costs
# make bench [ONLY=reel]              prints the benchmarks' medians, or of those whose names fit
# make fuzz [FOR=60] [ONLY=gravona]   feeds changed bytes, for so many seconds each, to the readers of the wire's records;
#                                     of lists, configuration, archives, bundles and the platform's replies; and as
#                                     replies to every game's link, or to those games'
# make evenings [FOR=60] [SEED=1]     lets players without a plan loose on all features and all games, for simulated minutes
#                                     each: one in peace, one on a bad network, one with an odd device; ONLY="gravona
#                                     coin": three such players for each of those games. Timed games are also entered at
#                                     many moments of a round that others play
# OPERATOR=ratio make play            any of these commands against another operator's servers, with other settings than
#                                     ours; backend/core/operator.cpp lists the ways, and they can be joined: ratio,gate
# make shot GAME=gravona [AT=3.5]     draws a game after that many simulated seconds into build/gravona.png
# make scene GAME=gravona             prints what every field of a game's scene was filled with, and its mistakes
# make sheet [ONLY=gravona]           puts every picture that `make test PICTURES=1` drew on one page, build/sheet.png

GAME ?=
AT ?= 1
FOR ?= 60
SEED ?= 1
SCREEN ?= 1138 en
JOBS ?= $(shell nproc)

SHELL = bash
.SHELLFLAGS = -o pipefail -c
configure = @test -f $(1)/build.ninja || cmake -S . -B $(1) -G Ninja --log-level=WARNING $(2)
comma := ,
build = cmake --build $(1) -j $(JOBS) --target

# A game with a module of its own is built without the others.
folder = $(firstword $(subst /, ,$(GAME)))
own = $(if $(and $(folder),$(wildcard src/games/*/$(folder)/CMakeLists.txt)),$(folder),all)
played = $(or $(strip $(ONLY)),$(notdir $(patsubst %/player_test.cpp,%,$(shell find src -name player_test.cpp | sort))))

# Plays those tests, and prints either the last words or each complaint and what failed, also without one.
look_for = ctest --test-dir build -j $(JOBS) --output-on-failure --no-tests=error \
	  -R '^($(subst $() ,|,$(strip $(played))))\..*($(2))' >build/$(1).log && echo "$(4)" || \
	{ grep -o "$(3)" build/$(1).log; sed -n '/tests FAILED/,$$p' build/$(1).log; exit 1; }

.PHONY: play game test debug look layout ears games bench fuzz evenings shot scene sheet build setup
setup:
	@tools/setup
	$(call configure,build)

# Compiles everything, the tests too, and links the client.
build: setup
	@$(call build,build) all tests

play: host = backend$(if $(GAME),_$(folder))
play: setup
	@$(call build,build) play_$(own) $(if $(LOCAL),,$(host))
ifdef LOCAL
	build/bin/play_$(own) --game $(GAME)
else
	$(if $(GAME),PLAY_AS=demo:demo1) tools/play $(host) play_$(own)
endif

game:
	@tools/new_game "$(GAME)" "$(LIKE)"

test: setup
	@$(call build,build) $(if $(strip $(ONLY)),$(ONLY:%=%_test),all tests)
	@tools/check changed
	@ctest --test-dir build --output-on-failure -j $(JOBS) $(if $(strip $(ONLY)),-R '^($(subst $() ,|,$(strip $(ONLY))))\.')

debug: setup
	@cmake -DLONE="$(subst $() ,;,$(strip $(ONLY)))" build >/dev/null
	@$(call build,build) $(firstword $(ONLY))_test
	@gdb -q build/bin/$(firstword $(ONLY))_test

look: setup
	@$(call build,build) $(GAME)_test
	@rm -f build/pictures/$(GAME)_*.png
	-@PICTURES=1 ctest --test-dir build -R '^$(GAME)\..*PlaysEachDeal' --output-on-failure >build/look.log
	@/usr/bin/python3 art/lib/sheet.py build/sheet.png build/pictures/$(GAME)_*.png

layout: export LAYOUT = $(SCREEN)
layout: setup
	@$(call build,build) $(played:%=%_test)
	@$(call look_for,layout,PlaysEachDeal|CanBeReadAndReached,'.*_layout_.*png,Everything can be read and reached.)

ears: export EARS = 1
ears: setup
	@$(call build,build) $(played:%=%_test)
	@$(call look_for,ears,PlaysEachDeal,heard in .*,Nobody would complain.)

games: setup
	$(call configure,build-release,-DCMAKE_BUILD_TYPE=Release)
	@$(call build,build-release) $(played:%=%_budget) $(played:%=backend_%) >&2
	@JOBS=$(JOBS) tools/games $(played)

bench: export SDL_AUDIODRIVER = dummy
bench: setup
	$(call configure,build-release,-DCMAKE_BUILD_TYPE=Release)
	@$(call build,build-release) bench
	@build-release/bin/bench --benchmark_repetitions=5 --benchmark_enable_random_interleaving=true \
	  --benchmark_report_aggregates_only=true --benchmark_min_time=0.1 $(if $(ONLY),--benchmark_filter='$(ONLY)') \
	  2>build-release/bench.log | sed -un '/^Benchmark/p; s/_median / /p; /ERROR/p' || { tail build-release/bench.log; exit 1; }

fuzz: export SDL_VIDEODRIVER = dummy
fuzz: export SDL_AUDIODRIVER = dummy
fuzz: setup
	$(call configure,build-fuzz,-DSANITIZE=fuzzer-no-link$(comma)address$(comma)undefined)
	@$(call build,build-fuzz) fuzz $(or $(ONLY:%=fuzz_%),fuzz_all)
	@export ASAN_OPTIONS=detect_leaks=0 UBSAN_OPTIONS=halt_on_error=1:print_stacktrace=1 CLIENT_HOME=build-fuzz/home; \
	for run in records:2:fuzz documents:64:fuzz $(patsubst %,games:256:fuzz_%,$(or $(strip $(ONLY)),all)); do \
	  IFS=: read -r what memory program <<<"$$run"; learnt=build-fuzz/$$what; mkdir -p $$learnt; \
	  FUZZ=$$what ONLY=$(if $(strip $(ONLY)),$${program#fuzz_}) build-fuzz/bin/$$program -max_total_time=$(FOR) -max_len=3000 \
	    -timeout=20 -malloc_limit_mb=$$memory -close_fd_mask=2 -artifact_prefix=build-fuzz/ $$learnt 2>$$learnt.log || \
	    { tail -60 $$learnt.log; exit 1; }; \
	  echo "$$program, $$what: $$(tail -1 $$learnt.log)"; \
	done

evenings: setup
	$(call configure,build-checked,-DSANITIZE=address$(comma)undefined -DCMAKE_CXX_FLAGS_DEV='-O1 -g1')
	@$(call build,build-checked) $(if $(strip $(ONLY)),$(ONLY:%=evenings_%) $(ONLY:%=backend_%),evenings_test)
	@export ASAN_OPTIONS=detect_leaks=0 UBSAN_OPTIONS=halt_on_error=1:print_stacktrace=1 MINUTES=$(FOR) SEED=$(SEED) \
	  FEATURES=all; \
	printf '%s\n' $(foreach game,$(or $(strip $(ONLY)),all),$(addprefix $(game) ,WithoutTrouble OnABadNetwork OnAnOddDevice AreEnteredLate)) | \
	  xargs -n 2 -P $(JOBS) bash -c 'GAMES=$$0 build-checked/bin/evenings_$(if $(strip $(ONLY)),$$0,test) \
	    --gtest_filter="*$$1" --gtest_brief=1' 2>build-checked/evenings.log || \
	  { grep -A40 -m1 -E 'Sanitizer|runtime error' build-checked/evenings.log; exit 1; }

shot: setup
	@$(call build,build) play_$(own)
	build/bin/play_$(own) --game $(GAME) --at $(AT) --shot build/$(GAME).png

scene: setup
	@$(call build,build) play_$(own) >&2
	@build/bin/play_$(own) --game $(GAME) --scene

sheet: setup
	@/usr/bin/python3 art/lib/sheet.py build/sheet.png $(sort $(wildcard build/pictures/*$(ONLY)*.png))
