/*
 * Leads the egg hunt through its states while a level is being played. It asks for the puzzles,
 * waits for the panel, then shows news as it arrives, and a confirmed prize passes through
 * WaitToShowWin and ShowAward before news is looked for again. Network answers mostly just raise
 * flags that onUpdate picks up at a fitting moment. When the event closes or play stops, a prize
 * still due is shown at once instead of being lost with the state.
 */
#include "games/fish/brindor4/events/egg_event.h"

#include "games/fish/common/rules/bullet_code.h"

REGISTER_COMPONENT(Brindor4::EggEvent::EggEventGameStage)

namespace Brindor4::EggEvent {

using enum FishType;

void EggEventGameStage::onStart() {
  m_Puzzles->onPuzzles.add({this, [this] { _bRecvPuzzleInfoAck = true; }});
  m_Puzzles->onFinished.add({this, &EggEventGameStage::finishAnswered});
}

void EggEventGameStage::open() {
  constexpr int32_t kEggHunt = 0;  // in the lobby's list
  m_EventInfo->SwitchEventType(kEggHunt, false);
  m_Puzzles->data.IsEventOpen = true;
  _eggState = EggState::PuzzleInfo;  // the buttons come with the puzzles
}

void EggEventGameStage::goesOn() {
  // This must come before the state is overwritten, or a prize in WaitToShowWin would be
  // forgotten.
  showDueReward();
  _eggPanel->Toggle(true);
  _eggState = EggState::PuzzleInfo;
}

void EggEventGameStage::close() {
  EventData& data = m_Puzzles->data;
  data.IsEventOpen = data.IsWaitingPuzzleInfoAck = false;
  _eggPanel->Toggle(false);
  if (std::exchange(data.IsWaitingFinishAck, false)) _eggPanel->holdSeat(false);  // it may never be answered
  // A confirmed prize is either already in WaitToShowWin or still only a flag; both are shown
  // here, before the state is cleared.
  if (_eggState == EggState::WaitToShowWin || std::exchange(data.bRecvFinishAck, false)) _OnRecvPuzzleFinish();
  _eggState = EggState::None;
}

// What the server has confirmed is paid, even if the event has closed meanwhile.
void EggEventGameStage::finishAnswered() {
  EventData& data = m_Puzzles->data;
  // An answer that confirms nothing just frees the seat. A confirmed one is left for showNews
  // while the event is open, and shown from here once it has closed.
  if (!data.bRecvFinishAck) {
    _eggPanel->holdSeat(false);
  } else if (!data.IsEventOpen) {
    data.bRecvFinishAck = false;
    _OnRecvPuzzleFinish();
  }
}

// A reward that waits for its last piece to land waits no longer.
void EggEventGameStage::showDueReward() {
  if (_eggState == EggState::WaitToShowWin) _OnRecvPuzzleFinish();
}

void EggEventGameStage::levelBegins() {
  _eggPanel->CleanShowWin();
  // Entering PuzzleInfo anew makes onUpdate request the puzzles again for each level.
  if (m_Puzzles->data.IsEventOpen) _eggState = EggState::PuzzleInfo;
}

void EggEventGameStage::onUpdate() {
  constexpr float kLastPieceFlies = 5;
  const bool isPlaying = m_Flow->CurrentStateID() == fish::ENUM_GAME_STATE::GAMEPLAY;
  // Acts only on the change: once as play begins and once as it stops.
  if (std::exchange(m_isPlaying, isPlaying) != isPlaying) isPlaying ? levelBegins() : showDueReward();
  if (!isPlaying) return;
  const EggState state = _eggState.step();
  // The time counts from the entry into a state, which the limits below rely on.
  if (_eggState.isFirstFrame()) time = 0;
  time += Clock::dt();
  const EggEvent::PuzzleInfo& finished = m_Puzzles->data._recvEventFinish.m_stPuzzleInfo;
  switch (state) {
    case EggState::None:
      return;
    case EggState::PuzzleInfo:
      if (_eggState.isFirstFrame()) m_Puzzles->Send_PuzzleInfo_Req();
      if (_eggPanel->isReady()) _eggState = EggState::CheckFinish;
      return;
    case EggState::CheckFinish:
      return showNews();
    case EggState::WaitToShowWin:
      // The icon's count rises when an egg lands, so it may lag behind the server. The prize waits
      // for the full count, but no longer than 5 seconds.
      if (time < kLastPieceFlies && _eggPanel->icon().GetPuzzleCount(finished.type()) < int32_t(kPieces)) return;
      _OnRecvPuzzleFinish();
      _eggState = EggState::ShowAward;
      return;
    case EggState::ShowAward:
      if (!_eggPanel->isShowWin()) _eggState = EggState::CheckFinish;
  }
}

// What the server has told is shown once the eggs are gone.
void EggEventGameStage::showNews() {
  constexpr float kAtOnce = 1, kSettles = 1, kLongest = 30;
  // Starting at 1 lets the first news through on the next frame if no eggs are about; after each
  // showing the time starts from 0, so later news waits at least a second.
  if (_eggState.isFirstFrame()) time = kAtOnce;
  // A prize goes before puzzle news, whose flag stays set until this state is entered again.
  if (std::exchange(m_Puzzles->data.bRecvFinishAck, false)) {
    _eggState = EggState::WaitToShowWin;
    return;
  }
  const bool isSettled = !_eggPanel->PanelOn() || (time > kSettles && !_eggPanel->hasEggs());
  // Eggs that never seem to end cannot hold the view back beyond 30 seconds, and then it is
  // refreshed even without a new answer.
  if ((_bRecvPuzzleInfoAck && isSettled) || time > kLongest) {
    time = 0;
    _bRecvPuzzleInfoAck = false;
    _OnRecvPuzzleInfo();
  }
  _eggPanel->collection().showNewPieces();
}

void EggEventGameStage::_OnRecvPuzzleInfo() {
  const bool isShown = _eggPanel->PanelOn();
  // The view is filled before the panel is switched on, so the buttons appear with the right
  // numbers.
  _eggPanel->SyncPuzzleView(!isShown);
  if (!isShown) _eggPanel->Toggle(true);
}

void EggEventGameStage::_OnRecvPuzzleFinish() {
  const PuzzleFinishAck& answer = m_Puzzles->data._recvEventFinish;
  _eggPanel->ShowFinishReward(int32_t(answer.m_uNewPuzzleAward), answer.m_stPuzzleInfo);
}

// --- the eggs of a catch

Vec2 EggEventGameStage::Scatter(Vec2 from) {
  constexpr Vec2 kField{590, 310}, kStep{100, 50};
  constexpr int kLeastSteps = 11;
  constexpr float kLeastWay = 50, kCircle = 2 * std::numbers::pi_v<float>;
  Random& chance = Random::global();
  Vec2 at = from;
  // A random walk of at least 11 steps that goes on while it is less than 50 from its start.
  // Clamping can swallow a step: from x = 590 a step of +40 leaves x at 590, and only the way
  // along or back into the field counts.
  for (int count = 0; count < kLeastSteps || Length(at - from) < kLeastWay; ++count) {
    const float angle = chance.range(0.f, kCircle);
    at.x = std::clamp(at.x + chance.range(0.f, 1.f) * kStep.x * std::cos(angle), -kField.x, kField.x);
    at.y = std::clamp(at.y + chance.range(0.f, 1.f) * kStep.y * std::sin(angle), -kField.y, kField.y);
  }
  return at;
}

std::optional<Vec2> EggEventGameStage::placeOf(int32_t sid) const {
  const fish::FishBase* fish = m_Fishes->GetFish(sid);
  if (!fish || !fish->isSpawned()) return {};
  const auto& areas = fish->hitAreas();
  const FishType type = Own(fish->Info().Kind);
  const bool isLong = type == KRAKEN_DRAGON || type == THUNDER_DRAGON || type == RED_DRAGON;
  if (areas.empty() || !(isLong || type == MERMAID || type == KRAKEN_PHOENIX)) return fish->position();
  // The drops of a long dragon start from its middle hit area, of seven the one with index 3; the
  // other two kinds use their first.
  return vec2(areas[isLong ? areas.size() / 2 : 0]->object().worldPos());
}

void EggEventGameStage::blast(const Network::BlastResult& result) {
  const int32_t player = fish::BulletHelper::Decode(result.code).player;
  const bool isLocal = m_GameData->IsLocal(player);
  for (const Network::DropItemResult& drop : result.dropItemResult) {
    const std::optional<Vec2> fish = placeOf(drop.m_sFishSerialID);
    // If the fish is gone, another player's result ends here, while the player's own eggs start
    // from the middle of the field so that nothing won goes unseen.
    if (!fish && !isLocal) return;
    Vec2 at = fish.value_or(Vec2());
    for (const Network::DropItemInfo& item : drop.m_vecItemInfo) {
      const auto type = EventItemType(item.m_uItemType);
      if (item.m_uDropType > uint32_t(EventEggType::Legend) || type > EventItemType::Coin) continue;
      // Only the own pieces can be compared, as the data holds this player's puzzles.
      if (isLocal && type != EventItemType::Coin && int32_t(item.m_uItemSID) != m_Puzzles->data.GetPuzzleSID(type))
        continue;  // of a puzzle that is over
      // Each egg scatters from the one before it, which keeps neighbours in the row at least 50
      // apart.
      at = Scatter(at);
      const int32_t value = int32_t(item.m_uItemValue);  // coins, or the number of a piece
      _eggPanel->CreateEggPopup(EventEggType(item.m_uDropType),
                                {type, type == EventItemType::Coin ? m_Puzzles->inMoney(value) : value, player, at});
    }
  }
}

}  // namespace Brindor4::EggEvent
