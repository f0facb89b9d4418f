/*
 * Lets a test run a jackpot game in a bare scene while playing the server itself. open() prepares
 * the session flag, the send hook and the scene, then join() hands the bar to the game of the
 * chosen mode. What the game sends lands in `requests`, where nextRequest() picks it up, and
 * tell() feeds a reply into one of the manager's receive methods.
 */
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "app/top/top_view_model.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/command_type.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"

// A slot that is nothing but its two bars. The test plays the server: requests 30, 31 and 32 are written down.
struct BareSlot : testing::Test {
  using Command = Va2::Common::Command;
  using List = std::vector<int32_t>;

  void open(int32_t mode, bool online = true, std::string_view scene = "slot") {
    assets::root() = "src/framework/game/jackpot_games/test_assets";
    ISessionObject::wasMade = online;
    pX_cmdSender::Instance().setSendFunc([this](Command& c) { requests.push_back(c.Clone()); });
    pX_RatioCtrl::Instance().Ratio(1);
    // The asset root and session flag are set before the scene is built, so that whatever it
    // creates already finds them.
    d.emplace(scene);
    manager().JpMode(mode);
    manager().InitProtocol(30, 31, 32, 30, 31, 32, 200);
  }
  void join() {
    const Ref<PX_SlotBar> bar = scene::one<PX_SlotBar>();
    // The bet level is set before Init, the order that a real slot keeps too.
    bar->SetBetLevel({20});
    game().Init(bar, {{100, 100}}, {2518, 18864, 152207, 1284530});
  }
  static pX_JpCtrlMgr& manager() { return pX_JpCtrlMgr::Instance(); }
  static pX_JpCtrlBase& game() { return *manager().JpCtrl(); }
  static pX_JpBoardMgr& board() { return *game().JpBoardMgr; }

  // Returns the oldest request and drops the others along with it. If none came in time, the
  // result is a default Command.
  Command nextRequest() {
    d->until([this] { return !requests.empty(); }, 40);
    return requests.empty() ? Command() : std::exchange(requests, {}).front();
  }
  template <class... A>
  static void tell(void (pX_JpCtrlMgr::*receive)(Command&), const A&... content) {
    Command reply = commandOf(0, content...).Clone();
    (manager().*receive)(reply);
  }
  // A button that is not in the scene counts as one that can't be tapped, so tapWhenOffered() can
  // wait for it to appear.
  bool canTap(std::string_view path) {
    const Ref<Object> button = scene::find(path);
    return button && button->get<Button>()->interactable;
  }
  void tapWhenOffered(std::string_view path) {
    d->until([=, this] { return canTap(path); });
    d->tap(path);
  }
  void take(std::string_view button = "TakeBtn") {
    // The game must still be running before the tap; otherwise the wait below would pass without
    // the button having done anything.
    EXPECT_FALSE(game().IsJpGameFinish());
    tapWhenOffered(button);
    d->until([] { return game().IsJpGameFinish(); }, 3);
  }

  // Optional because the driver can only be made in open(), once the scene's name is known.
  std::optional<Driver> d;
  std::vector<Command> requests;
};
