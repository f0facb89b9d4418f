/*
 * Shows the hunt's buttons, eggs and puzzles, and takes a full puzzle through to its paid prize.
 * SyncPuzzleView finds the full puzzle, requests the prize and holds the seat; ShowFinishReward
 * later opens the collection, and ShowWin follows by the button or after ten seconds. Closing the
 * reward's window pays the coins, puts the next puzzle in place, frees the seat and looks for
 * another full one. The flag m_isShowWin keeps two rewards from overlapping.
 */
#include "games/fish/brindor4/events/egg_panel.h"

#include "app/config/common_string_table.h"
#include "entry/download/lobby_ab_loader.h"

REGISTER_COMPONENT(Brindor4::EggEvent::ShowWinCtrl)
REGISTER_COMPONENT(Brindor4::EggEvent::EggEventPanel)

namespace Brindor4::EggEvent {

using plexaslib::CommonStringTable;

// A bit of its own, so that holding the seat for a prize can be told apart from the fort's other
// locks.
static constexpr uint32_t LOCK_PUZZLE = fish::Fort::LOCK_SYSTEM << 1;

// --- the reward's window

void ShowWinCtrl::ShowWin(int32_t win, Callback<void()> onClose) {
  _closeCB = std::move(onClose);
  _txtWin->text = std::to_string(win);
  _txtInfo->text = CommonStringTable::GetMsg(CommonStringTable::BD4_PUZZLE_REWARD_INFO);
  _goInfoCntr->setActive(false);
  _btnScreenClick->interactable = false;
  m_Window->setActive(true);
  // A countdown left from an earlier reward would make this window closable too soon.
  m_showing.stop();
  m_showing = start(letClose());
}

Routine ShowWinCtrl::letClose() {
  constexpr double DEF_CAN_CLOSE_TIME = 2;
  co_await seconds(DEF_CAN_CLOSE_TIME);
  _goInfoCntr->setActive(true);
  _btnScreenClick->interactable = true;
}

void ShowWinCtrl::CleanShowWin() {
  m_showing.stop();
  m_Window->setActive(false);
  // The callback is taken out before it runs, so it runs once at most, and a window it opens may
  // set a new one.
  if (const Callback<void()> onClose = std::exchange(_closeCB, {}); onClose) onClose();
}

// --- the panel

void EggEventPanel::onStart() {
  const auto loader = LobbyABLoader::Instance();
  if (!loader) return;
  // Counts the loads still under way. The list of names is the first, and loadPictures adds its
  // pictures before this one is taken off, so the count cannot touch zero in between.
  m_picturesDue = 1;
  loader->loadBRD4EventPuzzleName<PuzzleNameConfig>({this, [this](Ref<PuzzleNameConfig> names) {
    loadPictures(names);
    --m_picturesDue;
  }});
}

// A puzzle that the lobby names no picture for has the one in its frame.
void EggEventPanel::loadPictures(Ref<PuzzleNameConfig> names) {
  const auto& ids = BRD4_LobbyEventData::Instance().m_arrPuzzleImageID;
  for (int32_t type = 0; names && type < int32_t(ids.size()); ++type) {
    // A negative id becomes a huge number here and is skipped by the range check below.
    const auto id = size_t(ids[size_t(type)]);
    if (id >= names->_arrImageConfigName.size()) continue;
    ++m_picturesDue;
    LobbyABLoader::Instance()->loadBRD4EventPuzzleImage(type, names->_arrImageConfigName[id],
                                                        {this, [this, type](Ref<Picture> picture) {
      if (picture) _puzzleCollectionCtrl->ChangePuzzleImage(EventItemType(type), picture);
      --m_picturesDue;
    }});
  }
}

void EggEventPanel::Toggle(bool isOn) {
  m_isOn = isOn;
  _eventInfoPanel->Toggle(isOn);
  _puzzleIconCtrl->Toggle(isOn);
  m_BonusButton->setActive(isOn);
}

void EggEventPanel::CreateEggPopup(EventEggType look, const Drop& drop) {
  // The pool is asked by the enumerator's name, so renaming a value of EventEggType also needs its
  // pool entry renamed.
  m_EggPool->Spawn<EggCtrl>(enumName(look)).hatch(drop);
}

void EggEventPanel::SyncPuzzleView(bool isRecovery) {
  using enum EventItemType;
  const EventData& data = m_Network->data;
  m_Bonus->text = std::to_string(data.GetPuzzleBonus(Golden));
  for (const EventItemType type : {Golden, Silver, Copper}) {
    const puzzleGetInfo& now = *data.GetNowPuzzleInfo(type);
    _puzzleCollectionCtrl->SyncPuzzleFace(type, now, isRecovery);
    _puzzleIconCtrl->SyncPuzzleCount(type, now.getCount);
    _puzzleCollectionCtrl->SyncPuzzleCount(type, now.getCount, isRecovery);
    if (!now.isFull()) continue;
    // The seat is held only if the request really went out. The first full puzzle ends the loop;
    // those after it are brought up to date when its reward closes and this runs again.
    if (!m_isShowWin && m_Network->Send_PuzzleFinish_Req(type)) holdSeat(true);
    return;
  }
}

void EggEventPanel::holdSeat(bool is) {
  fish::Fort& fort = m_Forts->GetLocalFort();
  // Without a change nothing happens, so Lock, Unlock and awaitWin are called once for each turn.
  if (is == bool(fort.LockStatus() & LOCK_PUZZLE)) return;
  is ? fort.Lock(LOCK_PUZZLE) : fort.Unlock(LOCK_PUZZLE);
  m_Forts->localUser().awaitWin(is);
}

// --- the reward: the puzzle shines, the player takes the prize or gets it after a while, and its coins fly

void EggEventPanel::ShowFinishReward(int32_t win, const PuzzleInfo& newPuzzleInfo) {
  if (std::exchange(m_isShowWin, true)) return;
  m_win = win;
  m_next = newPuzzleInfo;
  // The wait starts before the panel opens, because the callback takes a wait that no longer runs
  // as a sign that the prize was already taken, and then offers no button.
  m_waiting = start(rewardByItself());
  _puzzleCollectionCtrl->OpenPanel(m_next.type(), {this, [this] {
    if (!m_waiting.running()) return;
    _puzzleCollectionCtrl->SetRewardBtnListener({this, &EggEventPanel::ShowWin});
    _puzzleCollectionCtrl->ToggleRewardBtn(true);
  }});
}

Routine EggEventPanel::rewardByItself() {
  constexpr double kPatience = 10;
  co_await seconds(kPatience);
  ShowWin();
}

void EggEventPanel::ShowWin() {
  _puzzleCollectionCtrl->Toggle(false);
  _puzzleCollectionCtrl->SetRewardBtnListener({});
  _puzzleCollectionCtrl->ToggleRewardBtn(false);
  m_Sound->PlaySFX(EggSound::SE_PUZZLE_GET_REWARD);
  _showWinCtrl->ShowWin(m_win, {this, [this] {
    start(payReward());
    m_Network->data.ClearPuzzleGet(m_next.type());
    m_Network->data.SetPuzzleInfo(m_next, true);
    m_isShowWin = false;
    // The flag and the seat are cleared before the sync, which may find the next puzzle full
    // already, request its prize and hold the seat again.
    holdSeat(false);
    SyncPuzzleView(true);
  }});
  m_waiting.stop();  // last: it may be what runs this
}

Routine EggEventPanel::payReward() {
  constexpr int32_t kCoins = 10;
  constexpr double kShown = 1;
  // Copies, since m_win may belong to the next reward by the time these coins land.
  const int32_t win = m_win, player = m_Forts->localUser().ID;
  m_Awards->SpawnTextAward({.IsLocal = true, .Player = player, .Odds = win, .Bet = 1}, {}, UI::AwardPanel::TEXT_GOLDEN);
  co_await seconds(kShown);
  m_Awards->CreateWinCoins({}, player, kCoins,
                           {m_Awards.get(), [awards = m_Awards.get(), player, win] { awards->Pay(player, win); }});
}

}  // namespace Brindor4::EggEvent
