/*
 * Flies objects to a place and pops up short texts, with tweens whose callbacks do the rest. A
 * landing effect brings up the end effect and starts a timer that hides both; a landing icon goes
 * back to its pool and is counted until the last one is in. Texts remember until when each place
 * is taken, so that those on show at the same time don't cover each other.
 */
#include "platform_slots/tools/collect_effects.h"

#include <algorithm>

#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::CollectMoveEffectCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::IconFlyer)
REGISTER_COMPONENT(QEB_GAME_EX::ShowPlusValueTextCtrl)

namespace QEB_GAME_EX {

void CollectMoveEffectCtrl::onCreate() {
  if (m_IsRememberStartPosition) m_OriginPos = m_FlyEffect->worldPos();
  OnNeedHideAll();
}

void CollectMoveEffectCtrl::OnNeedHideAll() {
  m_FlyEffect->setActive(false);
  if (m_EndEffect) m_EndEffect->setActive(false);
}

void CollectMoveEffectCtrl::ShowFly(Vec3 end, Callback<void()> landed, const Flight& flight) {
  m_OriginPos = flight.start.value_or(m_OriginPos);
  m_MoveDuration = flight.duration.value_or(m_MoveDuration);
  m_MoveLineType = flight.line.value_or(m_MoveLineType);
  const Vec3 start = m_OriginPos, half = (end - start) * 0.5f;
  const float x = half.x + m_MoveLineOffset, y = half.y + m_MoveLineOffset;
  // In the order of MoveBezierType. From (0, 0) to (4, 2) with an offset of 1, half is (2, 1) and
  // x is 3, so LeftBezier puts middle at (-1, 1), one unit left of the box.
  const Vec3 bows[] = {{}, {-x, 0}, {x, 0}, {0, y}, {0, -y}};
  const Vec3 middle = start + half + bows[m_MoveLineType];

  // Also ends the hide timer of the flight before, which would otherwise hide this one midway.
  tween::killOn(this);
  m_FlyEffect->setWorldPos(start);
  SlotBaseFunc::showAnew(*m_FlyEffect);
  audio::once(m_FlyAudioKey);
  tween::value(this, 0, 1, m_MoveDuration,
               [=, this](float t) { m_FlyEffect->setWorldPos(SlotBaseFunc::SquareBezier(t, start, middle, end)); })
      .ease(m_MoveEaseType)
      .clock(By::Game)
      .onDone([this, end, landed] {
    OnFlyEnd(end);
    if (landed) landed();
  });
}

void CollectMoveEffectCtrl::OnFlyEnd(Vec3 at) {
  if (m_EndEffect) {
    m_EndEffect->setWorldPos(at);
    SlotBaseFunc::showAnew(*m_EndEffect);
    audio::once(m_EndAudioKey);
  }
  if (m_DelayToHideAllTime > -1)
    tween::call(this, m_DelayToHideAllTime, {this, &CollectMoveEffectCtrl::OnNeedHideAll}).clock(By::Game);
}

void IconFlyer::Play(Vec3 start, Vec3 end, Ref<Object> parent, Ref<Pool> pool) {
  // Runs share this counter, so start the next one after Event_Finished. With an IconAmount of 0
  // that event doesn't come.
  m_FinishedIcon = 0;
  for (int32_t i = 0; i < IconAmount; ++i) {
    const auto icon = SlotBaseFunc::spawnAt(*pool, IconPrefabs, parent, start);
    // Ways replace end: with two of them icon 3 takes number 1.
    std::vector<Vec3> way = WaysAry.empty() ? std::vector{end} : WaysAry[size_t(i) % WaysAry.size()].points;
    for (Vec3& point : way) point = icon->parent()->toLocal(point);
    // All icons are spawned now but wait unseen for their turn: at a SpacingTime of 0.1 icon 3
    // appears after 0.3 seconds.
    icon->setActive(false);
    (WaysAry.empty() ? tween::move(icon, way[0], OneFlyTime) : tween::path(icon, way, OneFlyTime))
        .ease(FlyEase)
        .delay(float(i) * SpacingTime)
        .onStart([icon] {
      icon->setActive(true);
    }).onDone({this, [this, icon, pool] {
      pool->despawn(icon);
      Event_OneIconFinished(*this);
      if (++m_FinishedIcon == IconAmount) Event_Finished(*this);
    }});
  }
}

void ShowPlusValueTextCtrl::onCreate() {
  if (const auto screen = object().above<Screen>()) screen->fit();
  if (m_TargetObject) m_TargetPostion = m_TargetObject->worldPos();
}

void ShowPlusValueTextCtrl::ShowText(const std::string& value, int level) {
  if (!m_TextPrefabs) return;
  // The first place whose time is over is used again. With ends at 5 and 6, a text at 5.5 takes
  // place 0 and one at 4.5 a new place 2.
  const size_t place = size_t(std::ranges::find_if(m_ObjectExistList, [](double end) { return end <= Clock::now(); }) -
                              m_ObjectExistList.begin());
  if (place == m_ObjectExistList.size()) m_ObjectExistList.emplace_back();
  m_ObjectExistList[place] = Clock::now() + m_ExistDuration;

  const auto shown =
      SlotBaseFunc::spawnAt(*m_Pool, m_TextPrefabs, m_TextRoot, m_TargetPostion + m_DistanceEveryObj * float(place));
  shown->setIndex(-1);
  const Ref<Label> label = shown->get<Label>();
  // SIZE_MAX lies beyond both lists, as does a negative level once cast: the colour is then the
  // default one and the font stays.
  const size_t style = value.empty() ? SIZE_MAX : size_t(level);
  label->text = value;
  label->color = style < m_TextColorAry.size() ? m_TextColorAry[style] : Color{};
  if (style < m_TextFontAry.size()) label->font = m_TextFontAry[style];
  tween::move(shown, m_DriftPosition, m_ExistDuration).relative();
  // A fade longer than the text's life is cut to it: with a life of 1, a fade of 0.3 starts at 0.7
  // and one of 2 at once.
  if (const float fade = std::min(m_FadeOutDuration, m_ExistDuration); fade > 0)
    tween::fade(label, 0, fade).delay(m_ExistDuration - fade);
  // Slightly after the tweens end, so that they don't act on an object already back in the pool.
  m_Pool->despawn(shown, m_ExistDuration + 0.1);
  CustomTextStyle(*label, level);
}

}  // namespace QEB_GAME_EX
