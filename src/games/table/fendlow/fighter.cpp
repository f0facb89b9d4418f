#include "games/table/fendlow/fighter.h"

REGISTER_COMPONENT(Fendlow::Fighter)

namespace Fendlow {
namespace {

constexpr std::string_view kNames[] = {"", "Rock", "Paper", "Scissors"};
bool isPunch(int punch) { return punch >= Rock && punch <= Scissors; }

}  // namespace

void Fighter::Init() {
  for (const auto& object : {m_PunchRateRoot, m_WinRateRoot, m_ConfirmLight, m_WinTag}) object->setActive(false);
  for (const auto& slot : m_WinRoundSlotAry) slot->setActive(false);
  forgetLast();
  showLast();
}

// --- who it is

void Fighter::updateHeadImg(uint8_t head) {
  if (head < m_HeadImgAry.size()) m_HeadImg->picture = m_HeadImgAry[head];
}

void Fighter::updateStatistics(const PlayerInfo& player) {
  const PlayerStatistics& known = player.m_PlayerStatistics;
  const auto show = [](const Ref<Label>& label, uint8_t share) { label->text = text::number(share) + "%"; };
  show(m_ScissorsRate, known.m_byteScissorsRate);
  show(m_StoneRate, known.m_byteRockRate);
  show(m_PaperRate, known.m_bytePaperRate);
  show(m_WinRate, known.m_byteWinRate);
  m_PunchRateRoot->setActive(known.m_byteShowResult != 0);
  m_WinRateRoot->setActive(known.m_byteShowWinRate != 0);
  m_ConfirmLight->setActive(player.m_byteIsConfirm != 0);
}

void Fighter::SetWinTimes(int needed, int won) {
  for (int i = 0; i < 2; ++i) {
    if (needed >= 1) m_WinRoundSlotAry[size_t(i)]->setActive(needed > i);
    m_WinRoundLightAry[size_t(i)]->setActive(won > i);
  }
}

// --- the fist

void Fighter::showIdle(int punch) {
  fist->play(0, isPunch(punch) ? "Idle" + std::string(kNames[punch]) : "Random", true);
}

void Fighter::showLast() { showIdle(m_LastPunchAnim); }

void Fighter::throwPunch(uint8_t punch) {
  if (!isPunch(punch)) return showIdle(RandomPunch);  // the match goes on
  fist->play(0, text::format("{0}_{1}", {kNames[m_LastPunchAnim], kNames[punch]}), false);
  m_LastPunchAnim = punch;
}

void Fighter::land(uint8_t punch) {
  if (isPunch(punch)) m_LastPunchAnim = punch;
  showLast();
  m_WinTag->setActive(false);
}

// --- the tag of who has won the round

Routine Fighter::showTag() {
  m_WinTag->setPos(m_tagHome);
  m_WinTag->setActive(true);
  m_WinTag->setScale({10, 10, 1});
  tween::scale(m_WinTag, {1, 1, 1}, 0.5f).ease(Ease::Linear);
  co_await seconds(0.5);
}

Routine Fighter::flyTag(int light) {
  const Vec3 from = m_WinTag->worldPos(), over = m_WinTagForBezier->worldPos();
  const size_t place = size_t(std::clamp(light, 1, int(m_WinRoundLightAry.size())) - 1);
  const Vec3 to = m_WinRoundLightAry[place]->worldPos();
  tween::scale(m_WinTag, {0.6f, 0.6f, 0.6f}, 1);
  tween::value(this, 0, 1, 1, {this, [this, from, over, to](float t) {
    const float u = 1 - t;
    m_WinTag->setWorldPos(from * (u * u) + over * (2 * u * t) + to * (t * t));
  }});
  co_await seconds(1);
  tween::killOn(this);
  m_WinTagEffectAry[place]->setActive(false);
  m_WinTagEffectAry[place]->setActive(true);
  m_WinTag->setActive(false);
}

// --- what they say

bool Fighter::showEmoji(uint8_t emoji) {
  if (emoji >= m_EmojiSpriteAry.size()) return false;
  m_EmojiImg->picture = m_EmojiSpriteAry[emoji];
  m_EmojiImg->object().parent()->setActive(true);
  return true;
}

Routine Fighter::DelayToHideEmoji() {
  co_await seconds(3);
  m_EmojiImg->object().parent()->setActive(false);
}

}  // namespace Fendlow
