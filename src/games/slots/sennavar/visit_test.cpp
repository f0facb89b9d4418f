// The application's side of a platform slot, with Sennavar as the slot.
#include <gtest/gtest.h>

#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/slots/sennavar/bubble_features.h"
#include "games/slots/sennavar/bubble_system.h"
#include "games/test/game_visit.h"
#include "platform_slots/client/slot_game.h"
#include "platform_slots/client/slot_lobby_agent.h"
#include "platform_slots/lobby/platform_slot_visit.h"
#include "platform_slots/lobby/slot_platform_lobby.h"
#include "platform_slots/pages/extra_bet.h"
#include "session/network/client_network.h"

namespace VyrnSlotGame {
namespace {

// Every test begins inside the slot, entered through the application's lobby, and talks to the
// server by written commands. A reply told for a command is given each time, until the command is
// told again without one.
class SennavarVisit : public testing::Test {
 protected:
  SennavarVisit() { visit.enter(player); }

  void rest() {
    d.until([this] { return player.rests(d); }, 400);
  }
  int64_t credit() { return digitsOf(d.read(player.credit)); }
  void addMoney(int64_t amount) {
    // A negative amount brings its own minus, so only the plus has to be written.
    server.tell((amount < 0 ? "money " : "money +") + std::to_string(amount));
    d.run(1);
    // A change of money may bring up a message, which would cover the buttons.
    tapFirst(d, {"MessageBox/Window/Btn_Confirm"});
    d.run(0.5);
  }
  std::string confirmMessage() {
    d.until([this] { return d.canTap("MessageBox/Window/Btn_Confirm"); });
    // The words are read before the tap that closes the box.
    d.run(0.5);
    const std::string words = d.read("MessageBox/Window/Text");
    d.tap("MessageBox/Window/Btn_Confirm");
    d.run(0.5);
    return words;
  }
  static SlotGame& game() { return *SlotGame::Instance(); }

  // Declared before the server and the driver, which are references into it.
  GameVisit visit{{"sennavar"}};
  const GamePlayer player = gamePlayers().at(0);
  backend::Control& server = visit.server;
  Driver& d = visit.d;
};

// A small bubble flies onto the heart in row 4 of reel 2 and makes four cells wild.
constexpr std::string_view kWrittenSpin =
    R"({"result": {"id": 0, "msg": "OK"}, "data": {"wheel_blocks": [{"id": 0, "result_wheels": {)"
    R"("0": [11,12,13,14,15,16,17,18,11,12], "1": [13,14,16,17,15,18,11,12,13,14], "2": [18,17,11,12,10,13,14,16,17,18],)"
    R"("3": [11,12,13,14,16,17,18,11,12,13], "4": [14,16,17,18,11,12,13,14,16,17]}, "feature_wheels": {)"
    R"("rot_feature_map": [{"key": "0", "value": 1}, {"key": "1", "value": {"small_new_bubble": [[2,4]]}}],)"
    R"("end_feature_map": [{"key": "2", "value": {"small_explosion_bubble": [[2,4]],)"
    R"("small_bubble_split": [{"pos": [[3,5],[3,4],[2,5],[2,4]]}]}}]}, "bingo_type": 0, "bingo": [{"line_id": 3,)"
    R"("symbol_id": 15, "win": 100, "pos": [[0,0,0,1,0,0,0,0],[0,0,0,1,0,0,0,0],[0,0,0,1,0,0,0,0],[0,0,0,1,0,0,0,0],)"
    R"([0,0,0,0,0,0,0,0]]}]}], "game_state": {"sg_state": 0, "current_bet": 10, "current_lines": 100},)"
    R"("total_win_amount": 100, "this_win_amount": 100, "win_type": 1, "balance": 123456}})";

// Checks one round against a reply written out in full: the request as it is sent, the credit
// before and after the reply, the symbols, the bubble and the places of the wilds.
TEST_F(SennavarVisit, ASpinAndItsReplyAsTheyAreWrittenDown) {
  using namespace QEB_GAME_EX;
  server.tell("platform SlotGame/spin " + std::string(kWrittenSpin));
  d.tap("TotalPlay/PlusBtn");
  d.tap("MainGroup/Spin");
  // The stake of 10 x 100 is taken off the 500,000 at once, before the reply is in.
  EXPECT_EQ(credit(), 499'000);
  rest();
  EXPECT_EQ(Json::parse(server.journal("platform<SlotGame/spin").at(0).text)["cmd_data"].write(),
            R"({"game_id":"Sennavar","bet_value":10,"bet_lines_or_ways":100,"dev_mode":0,"extra_bet":false})");
  // The reply's balance counts, not a sum of stake and win: 499,000 and 100 would give 499,100.
  EXPECT_EQ(credit(), 123'456);
  // Reels and cells count from 0, with the unseen top row as cell 0; the ninth number of reel "1"
  // is 13.
  EXPECT_EQ(sennavar().WheelBlockCtrl->GetSymbolByIndex(1, 8)->id(), 13);
  EXPECT_TRUE(sennavar().BubbleSystem->CheckSymbolAnimaShow({2, 4}));
  std::string wilds;
  for (const Ref<Object>& wild : sennavar().ExplosionFeature->m_ShowWildPool->object().children())
    if (wild->activeSelf())
      wilds += text::format("{0} {1} {2}, ", {wild->name.substr(0, 5), wild->pos().x, wild->pos().y});
  // Cells are 110 wide and 86 high. The golden wild at {2, 4} lies at x = 0 and y = 0.5 x 86 = 43.
  // Of the four split cells {2, 4} is golden already, so three wilds are added, at {3, 5}, {3, 4}
  // and {2, 5}.
  EXPECT_EQ(wilds, "Golde 0 43, Split 110 -43, Split 110 43, Split 0 -43, ");
}

TEST_F(SennavarVisit, TheDolphinLeapsAndTheDropsFlyEveryTime) {
  server.tell("platform SlotGame/spin " + std::string(kWrittenSpin));
  // The second round shows that figures which have played once can be shown again.
  for (int spins = 0; spins < 2; ++spins) {
    d.tap("MainGroup/Spin");
    d.run(1);
    EXPECT_TRUE(d.sees("Luck/Dolphin/Figure"));
    const auto drop = [] { return scene::find("Explosions")->children().back()->first<Skeleton>(); };
    // The drop appears in the middle of the round, so the search has to cope with none being there
    // yet.
    d.until([&] { return drop() && drop()->object().active(); });
    d.run(0.5);
    // Half a second into its flight it must still be opaque.
    EXPECT_EQ(drop()->color.a, 1);
    rest();
  }
}

TEST_F(SennavarVisit, StopHurriesTheBubblesAndSkipEndsABigWin) {
  server.tell("platform SlotGame/spin " + std::string(kWrittenSpin));
  d.tap("MainGroup/Spin");
  d.run(1.2);
  d.tap("MainGroup/Stop");
  d.run(0.6);
  // 43 is the height of row 4, so 0.6 seconds after the stop the bubble has already arrived at its
  // heart.
  EXPECT_NEAR(scene::one<QEB_GAME_EX::G121_BubbleAnimCtrl>()->object().pos().y, 43, 0.1);
  rest();

  // Takes the written reply back, since the deal below needs one that the server makes itself.
  server.tell("platform SlotGame/spin");
  server.deal("big");
  d.tap("MainGroup/Spin");
  d.until([this] { return d.canTap("MainGroup/Skip"); });
  d.tap("MainGroup/Skip");
  d.until([this] { return player.rests(d); }, 4);
  // Skipping must leave the bar with the whole win, as the server has it.
  EXPECT_EQ(credit(), server.money());
}

TEST_F(SennavarVisit, TheBarsTakeEndsABigWinAtOnce) {
  server.deal("big");
  d.tap("MainGroup/Spin");
  d.until([this] { return d.canTap("MainGroup/Skip"); });
  scene::one<PX_U_GameDownBar>()->OnTakeBtnClicked();
  // No frame runs between the button and this check: the reward has to be over at once.
  EXPECT_TRUE(PX_SlotPlatformLobby::visit()->IsRewardEnd());
  d.until([this] { return player.rests(d); }, 4);
  // A second big win, played without a tap on the bar, shows that taking the first has left
  // nothing behind.
  visit.play("big");
  EXPECT_EQ(credit(), server.money());
}

TEST_F(SennavarVisit, ATestersKeyHoldsForOneSpinAndAFreeGameWithoutAWinHasNoLastBoard) {
  visit.leave();
  // Changed between two visits, so that the slot is entered as a test version and has its panel of
  // keys.
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  visit.enter(player);
  const auto choose = [](std::string_view key) {
    for (const Ref<Object>& item : scene::find("CheatPanel")->first<Grid>()->object().children())
      if (item->first<Label>()->text == key) item->get<Button>()->click();
  };
  // The key that went out with the latest request of this kind.
  const auto lastKey = [this](const char* command) {
    return Json::parse(server.journal(command).back().text)["cmd_data"]["dev_mode"].whole();
  };
  choose("NoWin");
  visit.play("lose");
  EXPECT_EQ(lastKey("platform<SlotGame/spin"), 32);

  QEB_GAME_EX::Subscriptions heard;
  // The reply is changed on its way in, so the slot sees a free game with a total of 0 whatever
  // the server dealt.
  heard.provide(SlotAPI::Instance().NextFeverCmd.recombine,
                [](Json reply) { return reply.set("data", reply["data"].set("total_win_amount", 0)); });
  choose("FreeGameNoWin");
  // Looked for throughout the round, because a board that came and went would not be noticed at
  // the end.
  visit.eachHalfSecond = [this] { EXPECT_FALSE(d.sees("FreeGame/Total")); };
  visit.play("free");
  // The spin no longer carries the first key, and the second one goes out with the free game's
  // request instead.
  EXPECT_EQ(lastKey("platform<SlotGame/spin"), 0);
  EXPECT_EQ(lastKey("platform<SlotGame/next_fever"), 103);
  // The free game's background must be gone again.
  EXPECT_FALSE(d.sees("Grounds/Night"));
}

TEST_F(SennavarVisit, AStartThatCannotBeUsedEndsInTheLobby) {
  // One reply is a refusal, the other has bets and lines but lacks the rest; both must end with
  // the same message.
  for (const char* reply : {R"({"result": {"id": 32}})", R"({"data": {"bet_list": [5], "max_lines": 100}})"}) {
    visit.leave();
    server.tell(std::string("platform SlotGame/start_game ") + reply);
    d.tap("Vyrn_Sennavar/Icon");
    EXPECT_EQ(confirmMessage(), refusalText("Network_RespError_StartGame", 921));
    d.until([this] { return d.canTap("Vyrn_Sennavar/Icon"); });
    EXPECT_FALSE(PX_SlotPlatformLobby::IsInVyrnSlotGame());
    // Without this the next visit would get the unusable reply as well.
    server.tell("platform SlotGame/start_game");
    visit.enter(player);
  }
}

TEST_F(SennavarVisit, ASlotThatNeverGetsReadyIsGivenUpAndTheScreenTurnsBack) {
  visit.leave();
  QEB_GAME_EX::Subscriptions heard;
  // Takes away the handler that would report the game as ready, at the moment its scene is, so the
  // lobby waits in vain.
  heard.add(SlotAPI::Instance().OnSceneReadyEvent,
            [] { SlotLobbyAgent::Instance().OnInitEventDict.erase(SlotLobbyAgent::InitEvent::OnGameReady); });
  // The failure is wanted here and must not fail the test, but only until the slot can be entered
  // again.
  d.toleratesFailures = true;
  d.tap("Vyrn_Sennavar/Icon");
  // Long enough for the lobby to give up waiting and show its message.
  d.run(62);
  confirmMessage();
  d.until([this] { return d.canTap("Vyrn_Sennavar/Icon"); });
  // The lobby lies across, the slot stands upright.
  EXPECT_GT(device().screen.x, device().screen.y);
  // The handler would otherwise be taken from the next visit too.
  heard.clear();
  d.toleratesFailures = false;
  visit.enter(player);
}

TEST_F(SennavarVisit, AGamesOwnPicturePopsUpInTheOfferOfAnExtraBet) {
  // Put into the running scene by hand: a background of the game's own, and the component that
  // shows it in the offer.
  Object& dressing = scene::create("Dressing");
  dressing.add<QEB_GAME_EX::CustomExtraBetCtrlBase>().m_imgExtraBetBg = scene::find("Reef/Name")->get<Image>()->picture;
  Image& picture = dressing.add<Image>();
  dressing.add<PX_VyrnSlotGame::PX_ExtraBetActive>().m_img = picture;
  QEB_GAME_EX::Subscriptions heard;
  // Adds an offer to the start's reply; the restart below makes the slot ask for one.
  heard.provide(SlotAPI::Instance().StartGameCmd.recombine, [](Json reply) {
    const Json offer = Json::parse(R"({"Enable": true, "Status": false, "extra_bet_list": [250]})");
    return reply.set("data", reply["data"].set("ExtraBet", offer));
  });
  game().RestartGame();
  // The picture has to be seen hidden first, or the check below would pass without the offer
  // having shown it.
  d.until([&] { return !picture.enabled(); });
  d.until([this] { return d.canTap("ExtraBet/Offer/Board/Accept"); });
  EXPECT_TRUE(picture.enabled() && picture.picture);
  EXPECT_EQ(dressing.scale().x, 1);
}

TEST_F(SennavarVisit, OnlyASpinThatCanBePaidIsSent) {
  for (const auto& [money, refusal] :
       {std::pair{100'000'001, "Your account balance is Exceeded!"}, {499, "You do not have enough credits."}}) {
    // Brings the account to the wanted sum: the second step is 499 - 100,000,001 = -99,999,502.
    addMoney(money - server.money());
    EXPECT_EQ(credit(), money);
    d.tap("MainGroup/Spin");
    EXPECT_EQ(confirmMessage(), refusal);
  }
  // Both were refused before anything was sent.
  EXPECT_EQ(server.count("platform<SlotGame/spin"), 0);
  // With 500 the stake can just be paid, and the lost spin leaves exactly 0.
  addMoney(1);
  visit.play("lose");
  EXPECT_EQ(credit(), 0);
}

TEST_F(SennavarVisit, MoneyThatComesInARoundIsThereAtItsEndAndOthersFailuresAreNotTheSlots) {
  d.tap("MainGroup/Spin");
  // Comes in while the reels run, and must neither be lost nor counted twice when the round
  // settles the credit.
  addMoney(7777);
  // A failure of another part's request, which must not break off the round.
  Vyrn::VyrnBaseHttpSystem::OnNetworkErrorEvent(Vyrn::ResultStatus::NetworkError, {.cmdId = "Marquee"});
  rest();
  EXPECT_EQ(credit(), server.money());
  visit.play("win");
}

TEST_F(SennavarVisit, ABalanceThatIsInDoubtIsAskedForUntilItComes) {
  // The question for the balance is answered with an error, which must not be the end of asking.
  server.fault("platform>Lobby/GET_ASSET", "status", "500");
  // As the client isn't told, it can learn the new sum by asking alone.
  server.tell("money 54321");  // and no notice
  ClientNetwork::doubtCredit();
  d.run(5);
  EXPECT_EQ(credit(), 54321);
  visit.play("win");
}

TEST_F(SennavarVisit, AReplayCostsAndPaysNothing) {
  // A replay needs the start's reply as well, here that of the running visit.
  SlotGame::Replay recorded{.startGameData = SlotLobbyAgent::Instance().StartGameRespJson};
  {
    // The recording ends with this block, so the lost spin after it stays out of the replay.
    QEB_GAME_EX::Subscriptions heard;
    heard.add(SlotAPI::Instance().SpinCmd.received, [&](const Json& reply) { recorded.spins.push_back(reply); });
    heard.add(SlotAPI::Instance().NextFeverCmd.received,
              [&](const Json& reply) { recorded.nextFevers.push_back(reply); });
    visit.play("free");
  }
  visit.play("lose");
  // Counted right before the replay, which must not add a single request to the slot's server.
  const int requests = server.count("platform<SlotGame/*");
  game().SetReplayData(recorded);
  game().StartReplay();
  d.until([this] { return d.sees("FreeGame/Total"); }, 400);
  rest();
  EXPECT_EQ(server.count("platform<SlotGame/*"), requests);
  EXPECT_EQ(credit(), server.money());
  // And after it spins are paid for and sent again.
  visit.play("win");
}

TEST_F(SennavarVisit, ARestartWaitsForTheRoundAndSetsTheBarUpAnew) {
  // Once at rest and once 0.3 seconds into a round, which has to be played to its end first.
  for (const bool isMidRound : {false, true}) {
    if (isMidRound) {
      server.deal("bubbles");
      d.tap("MainGroup/Spin");
      d.run(0.3);
    }
    SlotLobbyAgent::Instance().EnterProcEvent(SlotLobbyAgent::ProcInputEvent::RestartGame);
    d.step();
    // One step after the wish to restart, a new spin must already be impossible.
    EXPECT_FALSE(d.canTap("MainGroup/Spin"));
    rest();
    visit.play("lose");
  }
  // One for entering and one for each restart.
  EXPECT_EQ(server.count("platform<SlotGame/start_game"), 3);
}

TEST_F(SennavarVisit, LeavingIsTriedThreeTimesMoreAndThenEndsAtTheLogin) {
  const auto asked = [this] { return server.count("platform<Lobby/LEAVE_VYRN_GAME"); };
  const auto leaveWhileBusy = [this] {
    server.tell(R"(platform Lobby/LEAVE_VYRN_GAME {"Code": -202})");
    d.step(2);
    player.leave(d);
  };
  const int before = asked();
  leaveWhileBusy();
  // After two refusals the server gives in, so the third request succeeds and leads to the lobby.
  d.until([&] { return asked() == before + 2; });
  server.tell("platform Lobby/LEAVE_VYRN_GAME");
  d.until([this] { return d.sees("Bar/Credit/Number") && !scene::one<QEB_GAME_EX::G121_BubbleSystem>(); });
  // Time in which a needless further request would show.
  d.run(3);
  EXPECT_EQ(asked(), before + 3);

  visit.enter(player);
  leaveWhileBusy();
  EXPECT_EQ(confirmMessage(), "Leave game failed!!!!(-202)");
  // The three from before, then the first request and three more tries, all refused.
  EXPECT_EQ(asked(), before + 3 + 4);
  d.until([] { return scene::current() == "Login3"; });
}

TEST_F(SennavarVisit, AGoodbyeThatIsNotAnsweredLeadsToTheLobby) {
  // The request is dropped, so no answer arrives and the client has to go on by itself.
  server.fault("platform>Lobby/LEAVE_VYRN_GAME", "drop");
  player.leave(d);
  EXPECT_TRUE(d.until([] { return scene::current() == "Lobby3_1"; }, 20));
  // Late effects get five seconds to show: neither the visit nor a message may be left over.
  d.run(5);
  EXPECT_FALSE(PX_SlotPlatformLobby::IsInVyrnSlotGame() || TopViewModel::Instance().IsShowMessageUI());
}

TEST_F(SennavarVisit, ASlowGoodbyeDoesNotEndTheNextVisit) {
  server.tell(R"(platform Lobby/LEAVE_VYRN_GAME {"Code": -202})");
  // Each refusal now takes four seconds, so the old goodbye is still being dealt with when the
  // slot is entered again.
  server.fault("platform>Lobby/LEAVE_VYRN_GAME", "delay", "4", -1);
  player.leave(d);
  // Without the lobby the next visit could not be entered, so the test stops here.
  ASSERT_TRUE(d.until([] { return scene::current() == "Lobby3_1"; }, 20));
  visit.enter(player);
  // The late answers come in during this time and must not close the slot that is open now.
  d.run(15);
  visit.play("lose");
}

TEST_F(SennavarVisit, TheLoadingPictureFillsTheScreenWhenItHasTurned) {
  visit.leave();
  bool wasSeen = false;
  // Looks at every frame, as the picture is up for a short time only; the hook that was there
  // before is kept and called first.
  d.afterFrame = [&, answer = d.afterFrame] {
    answer();
    const Ref<Object> picture = scene::find("LoadingGame/Picture");
    // The order matters: wasSeen is set by the last test, so just the first upright frame with the
    // picture is checked.
    if (!picture || device().screen.x > device().screen.y || std::exchange(wasSeen, true)) return;
    EXPECT_GE(picture->size().y, picture->parent()->size().y);
    visit.picture("loading");
  };
  visit.enter(player);
  // Otherwise the test would pass without having seen the picture at all.
  EXPECT_TRUE(wasSeen);
}

}  // namespace
}  // namespace VyrnSlotGame
