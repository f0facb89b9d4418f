/*
 * Moves the treasure through filling, opening and paying. SyncBar lets the bar grow, and once it
 * has arrived filled notes whether the treasure may be opened; onUpdate turns that note into a
 * single request. The answer comes in through ShowAward, which empties the bar and starts the
 * award routine, and that one sets the state back to FILLING when the show is over. Messages about
 * other winners run beside all this and leave the state alone.
 */
#include "games/fish/brindor3/event/event_treasure.h"

#include "app/text/localization_system.h"
#include "framework/game/ui/shake_effect.h"
#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(Brindor3::UI::MegaNumCtrl)
REGISTER_COMPONENT(Brindor3::UI::EventTreasure)

namespace Brindor3::UI {

using fish::Uniform;

// --- the large number

void MegaNumCtrl::Hide() {
  for (const Ref<Label>& digit : m_arrNum) digit->text.clear();
}

Routine MegaNumCtrl::SetValue(int32_t value) {
  constexpr float m_fCellWidth = 48;
  constexpr double kEach = 0.04;
  const std::string digits = std::to_string(value);
  // A number with more digits than there are labels loses its last ones.
  const size_t count = std::min(digits.size(), m_arrNum.size());
  Hide();
  // Centres the digits around zero: three of them stand at -48, 0 and 48.
  for (size_t i = 0; i < count; ++i)
    m_arrNum[i]->object().setPos({(float(i) - float(count - 1) / 2) * m_fCellWidth, 0});
  // Each digit runs through eleven texts and so ends on its own value: a 7 shows 7, 8, 9, 0 and so
  // on up to 7 again. That takes 11 * 0.04 = 0.44 seconds a digit, which the awaiting showMega
  // waits out.
  for (size_t i = count; i-- > 0;)
    for (int step = 0; step <= 10; ++step) {
      m_arrNum[i]->text = std::to_string((digits[i] - '0' + step) % 10);
      co_await seconds(kEach);
    }
}

// --- the chest and its bar

constexpr float kRocks = 0.6f, kGlows = 0.8f, kHurries = 0.9f;  // from where it does

void EventTreasure::onCreate() {
  m_rtfTreasureRoot->setScale({0, 0, 1});
  m_rtfBar->fill = 0;
  m_AwardMega->setActive(false);
  for (const Ref<Label>& words : {m_txtAward, m_txtWinner}) words->text.clear();
}

void EventTreasure::Toggle(bool isOn) {
  // While an award is shown, switching off is ignored; award looks at the end whether the event is
  // still on.
  if (!isOn && m_state == SHOW_AWARD) return;  // it goes when that is over
  m_state = isOn ? FILLING : NONE;
  tween::killOn(m_rtfTreasureRoot);
  if (isOn)
    tween::scale(m_rtfTreasureRoot, Uniform(1), 0.5f).ease(Ease::OutBack);
  else
    tween::scale(m_rtfTreasureRoot, {0, 0, 1}, 0.3f);
}

void EventTreasure::SyncBar(int32_t value, bool sendOpenReq) {
  // 10000 is a full bar, so 2500 fills a quarter of it and anything higher is cut to 1.
  const float to = std::min(float(value) / 10000, 1.f);
  // A lower value is dropped. An equal one goes on, without the sound, so that its sendOpenReq
  // still reaches filled.
  if (to < m_rtfBar->fill) return;
  if (m_state != NONE && to > m_rtfBar->fill) m_Sound->PlaySFX(SoundData::SE_EVENT_ENERGY);
  m_filling.kill();
  m_filling =
      tween::fill(m_rtfBar, to, 0.5f).ease(Ease::InCubic).onDone({this, [this, sendOpenReq] { filled(sendOpenReq); }});
}

void EventTreasure::filled(bool sendOpenReq) {
  constexpr int kTimes = 4;
  // Or-ed in, so that a later update without the permission does not take back one that is still
  // waiting.
  m_bWaitOpen |= sendOpenReq;
  if (m_rtfBar->fill >= kRocks && !m_psTreasureCloseShine->playing()) m_psTreasureCloseShine->play();
  if (m_rtfBar->fill >= kGlows) pX_ShakeEffectEx::Instance().doShake(m_aniTreasure->object(), kTimes);
}

void EventTreasure::onUpdate() {
  // The flag is only taken while FILLING, as the left side is tested first. In another state it
  // stays set, and once taken it is cleared, so one permission sends one request.
  if (m_state == FILLING && std::exchange(m_bWaitOpen, false)) m_Network->Send_JP_Treasure_Req();
  const float fill = m_state == FILLING ? m_rtfBar->fill : 0;
  m_imgTreasureLight->setEnabled(fill >= kGlows);
  m_sinceRock += Clock::dt();
  // From 0.6 on the chest rocks every 1.5 seconds, from 0.9 on every 0.7. The time also runs on
  // below 0.6, so the first rocking can come as soon as the bar gets there.
  if (fill < kRocks || m_sinceRock < (fill >= kHurries ? 0.7f : 1.5f)) return;
  m_sinceRock = 0;
  rock(fill >= kHurries);
}

void EventTreasure::rock(bool hurries) {
  constexpr float kTilt = -5;
  Object& chest = m_aniTreasure->object();
  tween::killOn(chest);
  // A tween killed halfway may leave the chest tilted, and the next one would start from there.
  chest.setAngles({});
  tween::turn(chest, {0, 0, kTilt}, 0.25f).loops(2, true);
  if (hurries) tween::scale(m_tfBarScaleCntr, Uniform(1.2f), 0.25f).ease(Ease::Linear).loops(2, true);
}

// --- what it pays

EventTreasure::Size EventTreasure::sizeOf(int32_t win) const {
  const std::vector<int32_t>& limits = m_Data->jpPromoteNotify.m_vecBigWinLimit;
  if (win <= 0) return energy;
  // Both limits must be exceeded, not just reached. With 10000 and 5000, a win of 10000 is big and
  // 5000 is small. Without a second limit there is no big win, and without limits each win is
  // small.
  if (!limits.empty() && win > limits[0]) return mega;
  return limits.size() > 1 && win > limits[1] ? big : small;
}

void EventTreasure::ShowAward(const Network::JpTreasureAck& answer) {
  m_state = SHOW_AWARD;
  if (answer.m_iFinalWin > 0) m_Awards->awaitEventWin();
  m_bWaitOpen = false;  // words that it was full may have come together with the answer
  // The filling is killed before the bar is emptied, or it would go on to fill it again. The bar
  // is set directly because SyncBar refuses to go down.
  m_filling.kill();
  m_rtfBar->fill = 0;
  m_psTreasureCloseShine->stop();
  start(award(answer.m_iFinalWin, answer.m_iJPEnergyBar));
}

Routine EventTreasure::award(int32_t win, int32_t barValue) {
  const Size size = sizeOf(win);
  // For energy the text is the new level of the bar: 3000 reads "+30%".
  const std::string text = size == energy ? text::format("+{0}%", {barValue / 100}) : std::to_string(win);
  if (size == mega) {
    co_await showMega(win);
  } else {
    m_Sound->PlaySFX(SoundData::SE_EVENT_OPEN);
    m_aniTreasure->picture = m_arrTreasure.at(1);
    m_psOpen->play();
    co_await seconds(0.8);
    co_await showSmall(size, text, win, barValue);
    co_await seconds(0.5);
    m_aniTreasure->picture = m_arrTreasure.at(0);
  }
  // Must be set before Toggle(false), which does nothing in SHOW_AWARD.
  m_state = FILLING;
  if (!m_Data->JpIsOn()) Toggle(false);
}

Routine EventTreasure::showSmall(Size size, std::string text, int32_t win, int32_t barValue) {
  constexpr double kCoins = 1.8;
  const bool isBig = size == big;
  Object& words = m_txtAward->object();
  m_Sound->PlaySFX(isBig ? SoundData::SE_EVENT_BIG : SoundData::SE_EVENT_SMALL);
  m_txtAward->text = text;
  m_txtAward->color.a = 1;
  words.setPos({});
  words.setScale(isBig ? Vec3{0, 0, 1} : Uniform(1));
  if (isBig) tween::scale(words, {1.3f, 1.5f, 1}, 0.2f);
  Sequence rise;
  rise.then(tween::move(words, {0, isBig ? 40.f : 20.f}, 0.6f));
  if (!isBig)
    rise.wait(1).then(tween::fade(m_txtAward, 0, 0.6f)).with(tween::move(words, {0, 35}, 0.6f).ease(Ease::InQuad));
  co_await seconds(kCoins);
  if (isBig) tween::fade(m_txtAward, 0, 0.2f);
  // ShowAward has emptied the bar, so SyncBar takes the returned energy as growth.
  if (size == energy)
    SyncBar(barValue, false);
  else
    m_Awards->CreateEventCoinAward(words, size, win);
  // For a small win or energy, 1.8 + 0.4 = 2.2 seconds is just what the sequence above takes with
  // 0.6 + 1 + 0.6. Change them together.
  co_await seconds(isBig ? 1.8 : 0.4);
}

Routine EventTreasure::showMega(int32_t win) {
  const Ref<Panel> whole = m_AwardMega->get<Panel>(), chest = m_rtfTreasureRoot->get<Panel>();
  chest->alpha = 0;  // it has come to the middle
  m_Sound->PlaySFX(SoundData::SE_EVENT_MEGA);
  m_Num->Hide();
  m_AwardMega->setActive(true);
  whole->alpha = 1;
  m_AwardMega->setScale(Uniform(0.23f));
  co_await tween::scale(m_AwardMega, Uniform(1), 0.5f);
  m_Sound->PlaySFX(SoundData::SE_EVENT_OPEN);
  co_await m_Num->SetValue(win);
  co_await seconds(2);
  m_Awards->CreateEventCoinAward(*m_AwardMega, mega, win);
  co_await seconds(1);
  co_await tween::fade(whole, 0, 0.5f);
  m_AwardMega->setActive(false);
  // Not awaited: the treasure is already FILLING again while the chest fades in.
  tween::fade(chest, 1, 0.5f);
}

void EventTreasure::MegaWinMsg(const Network::JpWinnerBroadcast& winner) {
  if (winner.m_iWinPrize < 1) return;
  Object& words = m_txtWinner->object();
  // The moves run on the object and the fade on its label, so both are stopped before a new
  // message resets them.
  tween::killOn(words);
  tween::killOn(m_txtWinner);
  m_txtWinner->text = winner.m_sUserName + "\n" +
                      text::format(LocalizationSystem::GetLocalizedValue("id_fish_win"), {winner.m_iWinPrize});
  m_txtWinner->color.a = 1;
  words.setPos({});
  Sequence message;
  message.then(tween::move(words, {0, 10}, 0.6f)).wait(1.5f).then(tween::fade(m_txtWinner, 0, 0.6f));
  message.with(tween::move(words, {0, 20}, 0.6f).ease(Ease::Linear));
}

}  // namespace Brindor3::UI
