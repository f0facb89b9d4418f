/*
 * Moves the bubbles over the reels and keeps the list of those in play. A spin request raises each
 * by a row, sending those past the top away, while new ones start below the bar and fly to their
 * places. Every flight goes through one helper, which shares a single sound among them. Bursting
 * changes how a bubble looks but leaves it in the list, so it can float again when the wheels next
 * spin. Changes to the list or rows raise the data manager's save flag, which tells it to store
 * the bubbles of the bet.
 */
#include "games/slots/sennavar/bubble_system.h"

#include <algorithm>

#include "games/slots/sennavar/bet_data.h"
#include "games/slots/sennavar/bubble_features.h"
#include "platform_slots/award/award_controller.h"
#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_SkanimlLayerCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G121_BubbleAnimCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G121_BubbleSystem)

namespace QEB_GAME_EX {

void G121_SkanimlLayerCtrl::ChangeSennavarOrderLayer(int row) {
  Skeleton& figure = *object().first<Skeleton>();
  // The first depth is remembered, since adding to the current one would pile up: from 10, row 2
  // and then row 1 give 12 and 11, not 13.
  m_iOriginLayer = m_iOriginLayer.value_or(figure.depth);
  figure.depth = *m_iOriginLayer + row;
}

void G121_BubbleAnimCtrl::BubbleSequenceMove(Vec3 target, float secs, Callback<void()> landed) {
  // The path bends to one side at a quarter of the way and to the other at three quarters. Over
  // 100 units up in 3 seconds it passes 25 at 0.75 and 75 at 2.25, each 10 off the line.
  const Vec3 from = object().pos(), way = target - from, sway{Random::global().range(0, 2) ? 10.f : -10.f, 0};
  // An earlier flight would go on pulling the same object.
  m_MySequence.kill();
  m_MySequence = Sequence()
                     .then(tween::move(object(), from + way * 0.25f + sway, secs / 4))
                     .then(tween::move(object(), from + way * 0.75f - sway, secs / 2))
                     .then(tween::move(object(), target, secs / 4))
                     .call({this, [this] {
    m_SkanimCtrl->ResetSkanimAnima();
  }}).call(std::move(landed));
}

void G121_BubbleAnimCtrl::PlayExplosion() {
  // Bursts once until PlayFly or enabling makes it whole again, so callers may ask repeatedly.
  if (std::exchange(m_isWhole, false)) m_Animator->play("out");
}

void G121_BubbleSystem::onCreate() {
  m_heard.add(MainGameHostEx::s_Event_SpinRequest, {this, &G121_BubbleSystem::CheckBubbleCount});
  m_heard.add(AwardControllerEx::s_StartShowBingoEvent, {this, &G121_BubbleSystem::OnWinEffectShowStart});
  m_heard.add(gdk().Event_CheckFastSpin, [this](bool isOn) { m_bCheckIsFastSpin = isOn; });
  m_heard.add(gdk().Event_ClickStop, {this, &G121_BubbleSystem::QuickStop});
}

void G121_BubbleSystem::onStart() {
  sennavar().WheelBlockCtrl->Event_AllSpin.add({this, &G121_BubbleSystem::OnWheelAllSpin});
  sennavar().WheelBlockCtrl->Event_Finished.add({m_DisappearPool.get(), &Pool::despawnAll});
}

// --- coming and going

Vec3 G121_BubbleSystem::restOf(G121_BubbleData bubble) {
  Vec3 place = sennavar().anchorOf(bubble.cell, bubble.sort);
  // The lowest row is placed by the coin number, not by its anchor: with that at -300, a big
  // bubble rests at -370 and a small one at -350.
  if (bubble.cell.row >= G121_Cell::kRows - 1)
    place.y = SlotGameDataEx::s_BottomCoinNumberPosV3.y - (bubble.sort == G121_BubbleData::Big ? 70 : 50);
  return place;
}

// The row must have a layer in m_FlyLayerTform, as at() throws for one outside it.
void G121_BubbleSystem::enterRow(G121_BubbleAnimCtrl& bubble) {
  bubble.object().setParent(m_FlyLayerTform.at(size_t(bubble.data.cell.row)), Keep::Local);
  bubble.object().get<G121_SkanimlLayerCtrl>()->ChangeSennavarOrderLayer(bubble.data.cell.row);
  sennavar().DataManager->m_bIsNeedSaveBubble = true;
}

void G121_BubbleSystem::CreateBubble(G121_BubbleData data) {
  const Ref<Object> shape = data.sort == G121_BubbleData::Big ? m_BigBubblePrefab : m_BubblePrefab;
  const auto bubble = m_BubblePool->spawn(shape, restOf(data))->get<G121_BubbleAnimCtrl>();
  bubble->data = data;
  bubble->PlayFly();
  enterRow(*bubble);
  m_BubbleObjList.push_back(bubble);
}

void G121_BubbleSystem::CreateDownBarBubble(const std::vector<G121_BubbleData>& bubbles) {
  // The old bubbles rise before the new ones join the list, or the new would be lifted a row too.
  if (sennavar().isInFreeGame()) CheckBubbleCount();
  for (const G121_BubbleData& data : bubbles) {
    CreateBubble(data);
    // CreateBubble has set it down in its resting place, so it is moved below the bar before the
    // flight starts.
    m_BubbleObjList.back()->object().setPos({restOf(data).x, SlotGameDataEx::s_BottomCoinNumberPosV3.y - 100});
    fly(*m_BubbleObjList.back(), restOf(data), GetFlyDurationTime());
  }
}

void G121_BubbleSystem::CheckBubbleCount() {
  // The list is emptied first and those that stay are put back, so nothing is added to the list
  // being walked.
  for (const Ref<G121_BubbleAnimCtrl>& bubble : std::exchange(m_BubbleObjList, {})) {
    G121_BubbleData& data = bubble->data;
    // From row 1, a small bubble reaches 0 and leaves, while a big one stays at 0 and leaves at
    // the next rise.
    if (--data.cell.row < (data.sort == G121_BubbleData::Big ? 0 : 1)) {
      fly(*bubble, {bubble->object().pos().x, m_TopPoint->pos().y}, slowFlight());
      // Returned to the pool as its flight ends. It is already out of the list, so QuickStop no
      // longer speeds it up.
      m_BubblePool->despawn(bubble->object(), slowFlight());
      sennavar().DataManager->m_bIsNeedSaveBubble = true;
    } else {
      enterRow(*bubble);
      fly(*bubble, restOf(data), GetFlyDurationTime());
      m_BubbleObjList.push_back(bubble);
    }
  }
}

float G121_BubbleSystem::GetFlyDurationTime() const {
  // By default 1 second in a fast spin, but 1 * 3 = 3 when luck was announced, so that the flight
  // can be seen.
  return m_bCheckIsFastSpin && !sennavar().FlyFeature->m_HaveLuckyEvent ? m_FixedFlyDuration : slowFlight();
}

// The first bubble that lands ends the sound.
void G121_BubbleSystem::fly(G121_BubbleAnimCtrl& bubble, Vec3 target, float secs) {
  const Callback<void()> hush{this, [this] { audio::stop(m_FlyLoopAudio); }};
  // Bubbles that set off together share the sound already held instead of each starting another.
  if (!m_FlyLoopAudio) m_FlyLoopAudio = audio::held("bouble_fly", hush);
  bubble.BubbleSequenceMove(target, secs, hush);
}

void G121_BubbleSystem::QuickStop() {
  if (m_bCheckIsFastSpin) return;
  for (const auto& bubble : m_BubbleObjList) bubble->ChangeSequenceMoveSpeed(m_ChangeBubbleMoveSpeed);
}

void G121_BubbleSystem::ReShowBubble(const std::vector<G121_BubbleData>& bubbles) {
  KillAllBubble();
  for (const G121_BubbleData& data : bubbles) CreateBubble(data);
}

void G121_BubbleSystem::KillAllBubble() {
  // The list is empty at once, though the objects stay half a second for their burst. New bubbles
  // can take their places meanwhile without being confused with them.
  for (const Ref<G121_BubbleAnimCtrl>& bubble : std::exchange(m_BubbleObjList, {})) {
    bubble->PlayExplosion();
    m_BubblePool->despawn(bubble->object(), 0.5);
  }
  // A save after this must not replace the stored bubbles with an empty list.
  sennavar().DataManager->m_bIsNeedSaveBubble = false;
}

std::vector<G121_BubbleData> G121_BubbleSystem::GetBubbleData() const {
  std::vector<G121_BubbleData> all;
  for (const auto& bubble : m_BubbleObjList) all.push_back({bubble->data.cell});
  return all;
}

// --- bursting

void G121_BubbleSystem::OnWheelAllSpin() {
  for (const auto& bubble : m_BubbleObjList) bubble->PlayFly();
  sennavar().ExplosionFeature->CloseStaticWildPrefabs();
}

void G121_BubbleSystem::OnWinEffectShowStart() {
  for (const auto& bubble : m_BubbleObjList)
    for (const G121_Cell cell : bubble->data.covered()) {
      bubble->PlayExplosion();
      // A small bubble leaves a scatter uncovered; a big one lays wilds on all its cells. The
      // burst is asked for at each cell but plays once.
      if (bubble->data.sort == G121_BubbleData::Big ||
          sennavar().WheelBlockCtrl->GetSymbolByIndex(cell.reel, cell.row)->id() != G121_Symbol::kScatter)
        sennavar().ExplosionFeature->SpawnShowWild(cell);
    }
}

void G121_BubbleSystem::TargetBubbleExplosion(G121_Cell cell) {
  // Compares the bubble's own cell, so the other cells of a big one don't find it;
  // CheckSymbolAnimaShow looks at all that are covered.
  const auto bubble = std::ranges::find(m_BubbleObjList, cell, [](const auto& each) { return each->data.cell; });
  if (bubble != m_BubbleObjList.end()) (*bubble)->PlayExplosion();
}

bool G121_BubbleSystem::CheckSymbolAnimaShow(G121_Cell cell) const {
  return std::ranges::any_of(m_BubbleObjList,
                             [cell](const auto& bubble) { return std::ranges::count(bubble->data.covered(), cell); });
}

void G121_BubbleSystem::ShowBubbleDisappearEffect(G121_Cell cell) {
  m_DisappearPool->spawn(m_DisappearEffectPrefab, sennavar().anchorOf(cell));
}

}  // namespace QEB_GAME_EX
