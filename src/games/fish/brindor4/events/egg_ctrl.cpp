/*
 * Runs one egg from its appearance to its return to the pool. An egg swells, shakes and loses its
 * lid, then either pays coins at the player's seat or carries a puzzle piece away. The whole
 * course is one routine that awaits the paying or carrying part, so the object is recycled only
 * after that part has finished. Sounds and puzzle counts are for the local player's eggs alone.
 */
#include "games/fish/brindor4/events/egg_ctrl.h"

REGISTER_COMPONENT(Brindor4::EggEvent::EggCtrl)

namespace Brindor4::EggEvent {

using enum EggSound;
using fish::Uniform;

namespace {

constexpr float OPENING = 1.8f, CONTENT_OUT = 0.58f;  // the second one is a share of the first

}  // namespace

void EggCtrl::play(const Drop& drop, EggSound ofCoins) const {
  // The piece sounds are reached by a fixed distance from the coin sounds, so both groups must
  // keep the same order in EggSound.
  constexpr int32_t kToPieces = int32_t(SE_EGG_OPEN_PUZZLE_1) - int32_t(SE_EGG_OPEN_COIN_1);
  if (!isLocal(drop)) return;
  m_Sound->PlaySFX(drop.type == EventItemType::Coin ? ofCoins : EggSound(int32_t(ofCoins) + kToPieces));
}

// The object comes from a pool and still has the state of its last break: lid flown off and faded,
// shell hidden, items grown.
void EggCtrl::reset(const Drop& drop) {
  constexpr Color DEF_LOCAL_COLOR{1, 0.92156863f, 0.015686275f, 1}, DEF_OTHER_COLOR{1, 1, 1, 1};
  object().setPos(vec3(m_Awards->placeOf(drop.at)));
  object().setScale(Uniform(0));
  m_Shell->setActive(true);
  m_Shell->setAngles({});
  m_Lid->setPos({});
  m_Lid->setAngles({});
  m_Lid->get<Panel>()->alpha = 1;
  m_Items->setScale(Uniform(0));
  // The children of m_Items must stand in the order of EventItemType, as the type serves as their
  // index.
  for (size_t i = 0; const Ref<Object>& item : m_Items->children()) item->setActive(i++ == size_t(drop.type));
  m_Value->text = drop.type == EventItemType::Coin ? "" : "+1";
  m_Value->color = isLocal(drop) ? DEF_LOCAL_COLOR : DEF_OTHER_COLOR;
}

Routine EggCtrl::breakOpen(Drop drop) {
  // The lid flies after 1.8 * 0.58 = 1.044 seconds; less 0.3 for appearing, that leaves 0.744 for
  // five swings.
  constexpr float kAppears = 0.3f, kShakes = OPENING * CONTENT_OUT - kAppears, kTilt = 14, kLidFlies = 0.5f, kHigh = 90;
  constexpr int kSwings = 5;
  reset(drop);
  play(drop, SE_EGG_OPEN_COIN_1);
  co_await tween::scale(object(), Uniform(1), kAppears).ease(Ease::OutBack);
  co_await tween::turn(m_Shell, {0, 0, kTilt}, kShakes / kSwings).ease(Ease::InOutSine).loops(kSwings, true);
  m_Shell->setAngles({});
  play(drop, SE_EGG_OPEN_COIN_2);
  tween::move(m_Lid, {kHigh / 3, kHigh}, kLidFlies).ease(Ease::OutQuad);
  tween::turn(m_Lid, {0, 0, -160}, kLidFlies);
  tween::fade(m_Lid->get<Panel>(), 0, kLidFlies);
  tween::scale(m_Items, Uniform(1), kLidFlies).ease(Ease::OutBack);
  if (drop.type == EventItemType::Coin)
    m_Awards->SpawnTextAward({.IsLocal = isLocal(drop), .Player = drop.player, .Odds = drop.value, .Bet = 1}, drop.at,
                             isLocal(drop) ? UI::AwardPanel::TEXT_GOLDEN : UI::AwardPanel::TEXT_BLUE);
  co_await seconds(OPENING * (1 - CONTENT_OUT));
  play(drop, SE_EGG_OPEN_COIN_3);
  m_Value->text.clear();
  m_Shell->setActive(false);
  if (drop.type == EventItemType::Coin)
    co_await payCoins(drop);
  else
    co_await bringPiece(drop);
  fish::BD2Plus_Pool::Recycle(object());
}

Routine EggCtrl::payCoins(Drop drop) {
  constexpr int32_t kCoins = 3;
  constexpr double kAfterTheirNumber = 1;
  m_Items->setScale(Uniform(0));
  // 0.756 seconds have passed since the number appeared, so 0.244 more make up the full second.
  co_await seconds(kAfterTheirNumber - OPENING * (1 - CONTENT_OUT));
  // The flag is shared, so the callback can still write to it if this routine is gone by then.
  const auto isPaid = std::make_shared<bool>();
  m_Awards->CreateWinCoins(drop.at, drop.player, kCoins, {[isPaid] { *isPaid = true; }});
  co_await until({[isPaid] { return *isPaid; }});
  m_Awards->Pay(drop.player, drop.value);
}

Routine EggCtrl::bringPiece(Drop drop) {
  constexpr float kFlies = 0.8f, kHigh = 130;
  Vec2 to = m_UISystem->GetUIPlayer(drop.player).coinRecyclePos();
  // The list is opened first because the piece flies to its icon there; other players' pieces fly
  // to their seats and change no count.
  if (isLocal(drop)) {
    m_iconCtrl->Open(true, false);
    to = m_Coordinates->placeOf(*m_iconCtrl->GetPuzzlePos(drop.type));
  }
  co_await tween::jump(object(), vec3(to), kHigh, 1, kFlies);
  if (!isLocal(drop)) co_return;
  const puzzleGetInfo& now = *m_Network->data.GetNowPuzzleInfo(drop.type);
  // A piece the player already has adds nothing: with four held, a new one shows 5 and a repeated
  // one still 4.
  const bool isNew = size_t(drop.value) < kPieces && now.getData[size_t(drop.value)] == 0;
  m_iconCtrl->SetPuzzleCount(drop.type, now.getCount + isNew);
  m_Network->data.SetPuzzleGet(drop.type, drop.value);
}

}  // namespace Brindor4::EggEvent
