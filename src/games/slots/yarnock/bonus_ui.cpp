/*
 * Moves and fills in the bonus game's title, level, lives and odds. Most movements first stop or
 * reset what an earlier one left behind, since the same objects are used again each round. The
 * methods return at once while the tweens run on, so the caller has to wait for them.
 */
#include "games/slots/yarnock/bonus_ui.h"

REGISTER_COMPONENT(YrnK_BonusUI)

constexpr Vec3 kAbove{0, 500}, kBelow{0, -460};

void YrnK_BonusUI::BonusTitleInit() {
  for (const Ref<Object>& word : {m_trmBonusTitle_B, m_trmBonusTitle_G}) {
    tween::killOn(word);
    // The fade runs on the image and the movement on the object, so each is stopped separately.
    tween::killOn(word->get<Image>());
    word->setPos(word == m_trmBonusTitle_B ? kAbove : kBelow);
    word->setScale({1, 1, 1});
    word->get<Image>()->color.a = 1;
  }
}

void YrnK_BonusUI::setBonusWordPos(bool bIsIn) {
  constexpr float kInTime = 0.3f, kOutTime = 0.8f;
  // Also brings back the opacity, which a title sent out before has lost.
  BonusTitleInit();
  for (const Ref<Object>& word : {m_trmBonusTitle_B, m_trmBonusTitle_G}) {
    const bool isFirst = word == m_trmBonusTitle_B;
    const Vec3 outside = isFirst ? kAbove : kBelow, inside{0, isFirst ? 205.0f : 95.0f};
    word->setPos(bIsIn ? outside : inside);
    if (bIsIn) {
      Sequence()
          .then(tween::move(word, inside, kInTime).ease(Ease::OutQuad))
          .then(tween::scale(word, {1.15f, 1.15f, 1}, 0.1f))
          .then(tween::scale(word, {1, 1, 1}, 0.2f));
    } else {
      tween::move(word, outside, kOutTime).ease(Ease::InQuad);
      tween::fade(word->get<Image>(), 0, kOutTime);
    }
  }
}

void YrnK_BonusUI::LevelUp(const YrnK_GameSettings& settings, int32_t level) {
  m_iNowLevel = level;
  m_uilLevel->text = text::number(level);
  m_uilLevelOdds->text = "x" + text::number(yarnock::levelOdds(settings, level));
}

void YrnK_BonusUI::LevelUpEftHead(bool isOn) {
  constexpr float kSlow = 2, kFast = 0.5f;
  tween::killOn(m_goHead);
  m_goHead->setScale({1, 1, 1});
  // Pulses until the call with false stops it; the bar runs four times as fast meanwhile.
  if (isOn) tween::scale(m_goHead, {1.4f, 1.4f, 1}, 0.15f).loops(-1, true);
  m_twStageBar->duration = isOn ? kFast : kSlow;
}

// Called in pairs, 1 to 1.5 and back, so that the text can change while it is large.
void YrnK_BonusUI::LevelUpLvOdds(float from, float to) {
  for (const Ref<Label>& label : {m_uilLevel, m_uilLevelOdds}) {
    label->object().setScale({from, from, 1});
    tween::scale(label->object(), {to, to, 1}, 0.3f).ease(Ease::OutBack);
  }
}

void YrnK_BonusUI::ChangeLifeAni() {
  // A shake cut short could leave another size, and the next would start from that.
  m_goLifeRoot->setScale({1, 1, 1});
  tween::punch(m_goLifeRoot, {0.5f, 0.5f, 0}, 1, 5, 0.5f);
}

void YrnK_BonusUI::SetBonusWinLoc(Vec3 lamp, int32_t odds) {
  // Without odds the label is left as it is.
  if (odds == 0) return;
  Object& label = m_uilWinNum->object();
  tween::killOn(label);
  m_uilWinNum->text = "x" + text::number(odds);
  label.setPos(lamp);
  label.setScale({0.5f, 0.5f, 1});
  label.setActive(true);
}

// Starts wherever SetBonusWinLoc has put the label, on the lamp at half size, so that must come
// first.
void YrnK_BonusUI::ShowBonusWinNumAni() {
  constexpr Vec3 kMiddle{0, 6};  // below the hint
  constexpr float kFlyTime = 0.5f;
  tween::move(m_uilWinNum->object(), kMiddle, kFlyTime).ease(Ease::OutQuad);
  tween::scale(m_uilWinNum->object(), {1.3f, 1.3f, 1}, kFlyTime).ease(Ease::OutBack);
}
