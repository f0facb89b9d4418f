/*
 * Brings the player into a hall and gets his bring-in accepted for a round. Unless he stays at his
 * table, run() asks for the list and waits for m_bJoinRoom, which follows a click or an automatic
 * rejoin, both passing through join(). It then offers the bring-in round by round until the server
 * takes it or a deal arrives. The server's events set the flags that run() waits on, so they are
 * connected before the first request and cleared in clear(). SendRoom marks a join under way and
 * shuts out further clicks and lists.
 */
#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/ui/number_animation.h"
#include "games/table/chinese_poker/states.h"

REGISTER_COMPONENT(ChinesePoker_StateHall)

using plexaslib::GameErrorCode;

namespace {

// The rate comes in tenths of a percent: 25 is shown as 2.5%.
std::string percent(int32_t tenths) { return text::number(tenths / 10.0) + "%"; }

}  // namespace

Routine ChinesePoker_StateHall::run() {
  log::write(log::Debug, "### HallState ###");
  constexpr double kAfterBet = 1;
  m_isRunning = true;
  SendRoom = m_bJoinRoom = m_bRecvBetAck = false;
  m_betRound.reset();
  server->dgShowHallList.set({this, &ChinesePoker_StateHall::onShowHallList});
  server->dgJoinRoomAck.set({this, [this] { m_bJoinRoom = true; }});
  server->dgJoinHalfway.set({this, &ChinesePoker_StateHall::onJoinHalfway});
  server->dgMatching.set({this, [this] {
    GlobalResource->ShowWaitPanel(false);
    GlobalResource->m_txtRoundNo->text = text::number(data().m_uiRoundNo);
    GlobalResource->SortFailMsg->setActive(false);
    m_Avatar->ClearTable();
  }});
  server->dgBetAck.set({this, [this](bool isTaken) {
    m_bRecvBetAck = isTaken;
    if (isTaken) return;
    // Forgetting the round has two effects: isOpen() can hold again for the same number, so run()
    // may offer the bring-in once more, and onJoinHalfway() no longer returns early but shows the
    // player as a watcher.
    m_betRound.reset();
    TopBar->purse.end();
    onJoinHalfway();
  }});

  TopBar->purse.end();
  m_Avatar->ClearTable();
  SndMgr->StopSound();
  SndMgr->FadeInMusic("BGM_WATTING", 0.5f);
  GlobalResource->ClearTable();
  GlobalResource->ShowWaitPanel(false);
  GlobalResource->m_LeaveRoom->on = false;
  GlobalResource->showLeaveRoom(m_start != ShowHalls);
  lockBar(m_start != ShowHalls, false);
  // A player who stays has his room and theme already, so the list and the join are skipped.
  if (m_start == StayAtTable) {
    TimeOutChk->StartCD(90, -1, "HallState");
    server->takeParkedMatching();
  } else {
    if (m_start == JoinSameHall)
      GlobalResource->ShowMessageHint(LocalizationSystem::GetLocalizedValue("id_thirteen_other_table"));
    server->Send_HallList();
    co_await until({this, [this] { return m_bJoinRoom; }});
    GlobalResource->m_txtBetLimit->text =
        text::format(LocalizationSystem::GetLocalizedValue("id_thirteen_antes"),
                     {data().m_ThemeSetting->m_iAntes, percent(data().m_ThemeSetting->m_iCommision)});
  }
  // Each round gets one offer. With m_betRound at 7, round 7 counts as closed and round 8 as open;
  // an empty m_betRound differs from every number, so the first round is open as soon as bets are
  // taken.
  const auto isOpen = [this] { return server->takesBets() && m_betRound != data().m_uiRoundNo; };
  const auto isIn = [this] { return m_bRecvBetAck || data().deal; };
  do {
    co_await until({this, isOpen});
    if (GlobalResource->wantsToLeave()) {  // he has only watched
      server->Send_Leave_Room();
      continue;
    }
    m_betRound = data().m_uiRoundNo;
    TopBar->purse.bringIn(data().bringIn());
    server->Send_Bet(data().bringIn());
    // A new round also ends this wait. If the answer for round 7 never comes, the loop goes on and
    // offers the bring-in for round 8 instead of waiting for good.
    co_await until({this, [=] { return isIn() || isOpen(); }});
  } while (!isIn());

  // Anything above kGrows stops onUpdate(), which would otherwise overwrite the full bars set
  // below.
  m_lBefTime = 10;
  for (const HallBtn& hall : halls) hall.progress->fill = 1;
  lockBar(true, false);
  GlobalResource->showLeaveRoom(true);
  m_Avatar->SetMasterMoney(data().bringIn());
  co_await seconds(kAfterBet);
}

void ChinesePoker_StateHall::clear() {
  for (auto* event : {&server->dgShowHallList, &server->dgJoinRoomAck, &server->dgJoinHalfway, &server->dgMatching})
    event->clear();
  // Cleared apart from the others because its handler takes a bool, and the list above needs
  // pointers of one type.
  server->dgBetAck.clear();
  cancelInvokes();
  showPanel(GlobalResource->m_HallList, false);
  m_isRunning = false;
}

void ChinesePoker_StateHall::onUpdate() {
  constexpr float kGrows = 3, kShareASecond = 0.3f;
  // The bar shows elapsed time and no real progress: 0.6 after two seconds, about 0.9 after three,
  // where it stops until run() fills it.
  if (!m_isRunning || !SendRoom || m_lBefTime > kGrows) return;
  m_lBefTime += Clock::dt();
  for (const HallBtn& hall : halls) hall.progress->fill = m_lBefTime * kShareASecond;
}

// --- the list

const ChinesePoker_ThemeInfo* ChinesePoker_StateHall::hallOf(int type) const {
  // A type that the server did not list gives nullptr, which the callers take as "no such hall".
  const auto hall = std::ranges::find(data().m_ThemeList, type, &ChinesePoker_ThemeInfo::m_iHallType);
  return hall == data().m_ThemeList.end() ? nullptr : &*hall;
}

void ChinesePoker_StateHall::onShowHallList() {
  constexpr double kRefresh = 10;
  // When a rematch is due, rejoin() goes first; if it returns true it has dealt with the list,
  // either by joining or by a message that leads back here.
  if (SendRoom || (data().m_ThemeSetting && data().m_iNeedReMatch == 1 && rejoin())) return;
  // The position of a button is its hall type, so type must advance for absent halls as well; it
  // does so in the lookup, before the continue.
  for (int type = 0; const HallBtn& button : halls) {
    const ChinesePoker_ThemeInfo* hall = hallOf(type++);
    button.button->object().setActive(hall != nullptr);
    if (!hall) continue;
    button.lock->setActive(hall->m_iOpen == 0);
    // Hall type 0 fills sets 0 and 2, type 1 fills sets 1 and 3, and a type above 1 matches none.
    for (size_t set = 0; set < HallData.size(); ++set)  // low, high, and both once more
      if (int(set % 2) == hall->m_iHallType) SetHallData(set, *hall);
  }
  lockHalls(false);
  lockBar(false, false);
  GlobalResource->showLeaveRoom(false);
  showPanel(GlobalResource->m_Tabel, false);
  showPanel(GlobalResource->m_HallList, true);
  // Drops a refresh still pending, so that one request at most is waiting. Each list that is shown
  // asks for the next ten seconds later, until join() or clear() cancels it.
  cancelInvokes();
  invoke({server.get(), &ChinesePoker_Join::Send_HallList}, kRefresh);
}

void ChinesePoker_StateHall::onStart() {
  for (const Hall_Data& labels : HallData)
    for (int word = labels.firstCaption; const auto& caption : labels.captions)
      caption->text = GlobalResource->word("HallMsg", word++);
}

void ChinesePoker_StateHall::SetHallData(size_t id, const ChinesePoker_ThemeInfo& hall) {
  const std::string terms[] = {
      text::format(LocalizationSystem::GetLocalizedValue("id_thirteen_ante"), {text::number(hall.m_iAntes, "N0")}),
      text::format(LocalizationSystem::GetLocalizedValue("id_thirteen_commission"), {percent(hall.m_iCommision)}),
      text::number(hall.m_iMinGate, "N0"),
      text::number(hall.m_iBringInMoney, "N0"),
      text::number(hall.m_iHomerunTop),
      text::number(hall.m_iGunTop)};
  // The order of terms must match the order of the labels in the scene. A set may hold fewer
  // labels than there are values; the smaller count ends both loops.
  const Hall_Data& labels = HallData[id];
  for (size_t i = 0; i < std::min(labels.terms.size(), std::size(terms)); ++i) labels.terms[i]->text = terms[i];
  for (size_t i = 0; i < std::min(labels.odds.size(), hall.m_iOdds.size()); ++i)
    labels.odds[i]->text = text::number(hall.m_iOdds[i]);
}

void ChinesePoker_StateHall::lockHalls(bool isLocked) {
  for (const HallBtn& hall : halls) {
    hall.button->interactable = !isLocked;
    hall.progress->object().setActive(isLocked);
    hall.progress->fill = 0;
  }
}

// --- into a room

void ChinesePoker_StateHall::OnHallClick(int type) {
  // The type comes from the scene's button and may have no hall behind it, hence the null check
  // below.
  const ChinesePoker_ThemeInfo* hall = hallOf(type);
  if (SendRoom || PokerAdjust->isPractising() || !hall) return;
  SndMgr->Play("_HallClick");
  const int32_t money = server->link->money();
  const auto refuse = [](int32_t why, int32_t least) {
    TopViewModel::Tell(GameErrorCode::GetMsg(uint32_t(why)) + " " + text::number(least));
  };
  // Both limits must be met, and the gate is named first: with a gate of 1000, a bring-in of 500
  // and 800 in hand, the refusal speaks of 1000.
  if (money < hall->m_iMinGate) return refuse(GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM, hall->m_iMinGate);
  if (money < hall->m_iBringInMoney) return refuse(GameErrorCode::ERRORID_COIN_NOT_ENOUGH, hall->m_iBringInMoney);
  // The number of free rounds starts afresh with each entry by click; the result state counts it
  // down and sends the player back to the halls at 0.
  if (type == P::HALL_TYPE_FREE) GlobalResource->FreeModeAutoBackToHallCount = hall->m_iPlayTime;
  lockHalls(true);
  // lockHalls() has just shown every bar; this leaves the one of the chosen hall.
  for (int other = 0; const HallBtn& button : halls) button.progress->object().setActive(other++ == type);
  m_lBefTime = 0;
  join(*hall);
}

void ChinesePoker_StateHall::join(const ChinesePoker_ThemeInfo& hall) {
  // Set before the request goes out, so that a list arriving in the meantime cannot unlock the
  // buttons or start a second join.
  SendRoom = true;
  cancelInvokes();
  data().m_ThemeSetting = hall;
  server->Send_Join_Room(hall.m_iHallID);
  TimeOutChk->StartCD(90, -1, "HallState");
}

// To another table of the same hall. False: that is no longer possible, and the player chooses.
bool ChinesePoker_StateHall::rejoin() {
  // Looked up by hall id in the fresh list, because its bring-in may have changed since the last
  // join.
  const auto same =
      std::ranges::find(data().m_ThemeList, data().m_ThemeSetting->m_iHallID, &ChinesePoker_ThemeInfo::m_iHallID);
  if (same != data().m_ThemeList.end() && server->link->money() >= same->m_iBringInMoney) return join(*same), true;
  // Must be zero before the message is shown: its callback is onShowHallList(), which would
  // otherwise call rejoin() again and repeat the message instead of showing the halls.
  data().m_iNeedReMatch = 0;
  if (same == data().m_ThemeList.end()) return false;
  TopViewModel::Tell(
      GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH) + " " + text::number(same->m_iBringInMoney),
      {this, &ChinesePoker_StateHall::onShowHallList});
  // No join has been made, but the list will come through the message's callback, so the caller
  // must not show it now.
  return true;
}

// The table is in the middle of a round, which the player watches.
void ChinesePoker_StateHall::onJoinHalfway() {
  // The bring-in for this very round has been sent, so the player takes part and is no watcher.
  if (m_betRound == data().m_uiRoundNo) return;
  TimeOutChk->Stop();  // the server is there, however long the round may last
  TimeOutChk->StartCD(90, -1, "HallState");
  GlobalResource->ShowWaitPanel(true);
  m_Avatar->PlayerIn(true);
  showPanel(GlobalResource->m_Tabel, true);
}

void ChinesePoker_StateHall::OnPracticeBtn() {
  if (SendRoom || PokerAdjust->isPractising()) return;
  SndMgr->Play("_HallClick");
  PokerAdjust->Practice();
}
