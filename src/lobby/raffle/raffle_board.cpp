#include "lobby/raffle/raffle_board.h"

#include <algorithm>
#include <cmath>

#include "lobby/pages/page_parts.h"
#include "lobby/raffle/raffle_sounds.h"

REGISTER_COMPONENT(Raffle_UILabelCtrl)
REGISTER_COMPONENT(Raffle_LabelViewCtrl)
REGISTER_COMPONENT(Raffle_LightCtrl)
REGISTER_COMPONENT(Raffle_RewardMgr)

using Raffle::sounds;

static constexpr float DEF_LABEL_WIDTH = 160, DEF_FONT_WIDTH = 15;
static constexpr const char *DEF_DRAW = "drawEffect", *DEF_RED_FRAME = "redFrame", *DEF_WIN_EFFECT = "winEffect",
                            *DEF_WIN_EFFECT_LOOP = "winEffect_loop";

void fitRaffleName(Label& label, const std::string& name, float perLetter) {
  const float width = std::max(float(text::units(name)) * perLetter, DEF_LABEL_WIDTH);
  label.text = name;
  label.object().setSize({width, label.object().size().y});
  label.object().setScale({DEF_LABEL_WIDTH / width, 1, 1});
}

static Routine playClip(Ref<plexaMobile::Anime::ImageAnimator> animator, std::string clip) {
  animator->SetClip(clip);
  animator->Play();
  while (animator->isPlaying()) {
    co_await frame();
    animator->Tick(Clock::dt());
  }
}

void Raffle_UILabelCtrl::Init(int drawNo) {
  stopAll();
  tween::killOn(m_tfScaleCntr);
  m_tfScaleCntr->setScale({1, 1, 1});
  m_txtDrawNo->text = std::to_string(drawNo);
  m_txtPlayerID->text = "";
  m_aniWinEfft->Hide();
  tween::killOn(m_aniWinEfft->image());
  m_aniWinEfft->Alpha(1);
  m_aniDrawEfft->Hide();
  m_aniDrawEfft->SetClip(DEF_DRAW);
  m_aniDrawEfft->image()->setEnabled(true);
}

void Raffle_UILabelCtrl::show(const std::string& playerID, bool bWin) {
  fitRaffleName(*m_txtPlayerID, playerID, DEF_FONT_WIDTH);
  bWin ? ShowRedFrame() : m_aniDrawEfft->Hide();
}

void Raffle_UILabelCtrl::ShowRedFrame() {
  m_aniDrawEfft->SetClip(DEF_RED_FRAME);
  m_aniDrawEfft->image()->setEnabled(true);
}

Routine Raffle_UILabelCtrl::ShowDraw(std::string playerID, bool bWin) {
  fitRaffleName(*m_txtPlayerID, playerID, DEF_FONT_WIDTH);
  sounds().Play(sounds().SE_DrawStart, false);
  co_await playClip(m_aniDrawEfft, DEF_DRAW);
  m_aniDrawEfft->Hide();
  if (!bWin) co_return;
  sounds().Play(sounds().SE_DrawWin);
  co_await playClip(m_aniWinEfft, DEF_WIN_EFFECT);
  start(playClip(m_aniWinEfft, DEF_WIN_EFFECT_LOOP));
  start(pulse());
}

Routine Raffle_UILabelCtrl::pulse() {
  co_await tween::scale(m_tfScaleCntr, {1.1f, 1.1f, 1}, 0.2f).ease(Ease::Linear).loops(20, true);
  ShowRedFrame();
  co_await tween::fade(m_aniWinEfft->image(), 0, 0.5f).ease(Ease::Linear);
  m_aniWinEfft->Hide();
}

void Raffle_LabelViewCtrl::SetLabelNum(int num) {
  stopAll();
  m_tweener.kill();
  m_labelNum = num;
  m_bSkip = false;
  Object& content = m_UIGrid->object();
  while (std::ssize(m_vecUILabel) < num) {
    Object& label = addRow(*m_tfTemplateLabel, content);
    m_vecUILabel.push_back(label.get<Raffle_UILabelCtrl>());
    label.name = m_tfTemplateLabel->name + "_" + std::to_string(m_vecUILabel.size());
  }
  for (int i = 0; const auto& label : m_vecUILabel) {
    label->object().setActive(i < num);
    label->Init(++i);
  }
  m_UIGrid->layout();
  m_rtfViewPort->place.y = 1;
  m_psRibbon->stop(true);
}

void Raffle_LabelViewCtrl::scrollTo(int index) {
  const int columns = std::max(m_UIGrid->columns, 1);
  const float hiddenRows =
      float((m_labelNum + columns - 1) / columns) - m_rtfViewPort->object().size().y / m_UIGrid->cell.y;
  const float target = hiddenRows > 0 ? std::clamp(1 - float(index / columns - 1) / hiddenRows, 0.f, 1.f) : 1;
  if (m_tweener.running() || std::floor(target * 1000) == std::floor(m_rtfViewPort->place.y * 1000)) return;
  m_tweener = tween::value(this, m_rtfViewPort->place.y, target, 0.5f, [this](float y) { m_rtfViewPort->place.y = y; });
}

void Raffle_LabelViewCtrl::DrawRaffleResult(const raffle::Raffle_ListOfWinnerAck& list, bool bRightNow,
                                            Callback<void()> endCB) {
  SetLabelNum(int(list.m_vecListOfWinner.size()));
  ToggleIssue(true);
  if (!bRightNow && m_labelNum > 0) {
    start(roll(list, endCB));
    return;
  }
  for (int i = 0; i < m_labelNum; ++i)
    m_vecUILabel[size_t(i)]->show(list.m_vecListOfWinner[size_t(i)].m_sUserName, i == list.m_iWinIndex);
  scrollTo(std::max(list.m_iWinIndex, 0));
  if (endCB) endCB();
}

Routine Raffle_LabelViewCtrl::roll(raffle::Raffle_ListOfWinnerAck list, Callback<void()> endCB) {
  const int own = list.m_iWinIndex;
  for (int i = 0; i < m_labelNum; ++i) {
    if (m_bSkip) m_tweener.kill();
    scrollTo(!m_bSkip ? i : own >= 0 ? own : m_labelNum - 1);
    const Run revealing = start(reveal(i, list.m_vecListOfWinner[size_t(i)].m_sUserName, i == own));
    if (!m_bSkip) co_await revealing;
    m_bSkip |= i == own;
  }
  if (endCB) endCB();
}

Routine Raffle_LabelViewCtrl::reveal(int index, std::string name, bool bWin) {
  co_await m_vecUILabel[size_t(index)]->ShowDraw(name, bWin);
  if (!bWin) co_return;
  m_psRibbon->play();
  sounds().Play(sounds().SE_ColorFilm);
}

void Raffle_LightCtrl::_SetAllLightColor(Color color) {
  for (const auto* row : {&m_arrLightL, &m_arrLightR})
    for (const Ref<Image>& lamp : *row) lamp->color = color;
}

void Raffle_LightCtrl::StopEffect() {
  stopAll();
  _SetAllLightColor(DEF_COLOR);
}

void Raffle_LightCtrl::ShowDrawEffect() {
  StopEffect();
  start(_DrawEffectInterval());
}

void Raffle_LightCtrl::ShowWinEffect() {
  StopEffect();
  start(_WinEffectInterval());
}

Routine Raffle_LightCtrl::_DrawEffectInterval() {
  for (size_t i = 0;; i = (i + 1) % std::min(m_arrLightL.size(), m_arrLightR.size())) {
    m_arrLightL[i]->color = m_arrLightR[i]->color = DEF_DRAW_COLOR;
    co_await seconds(0.2);
    m_arrLightL[i]->color = m_arrLightR[i]->color = DEF_COLOR;
  }
}

Routine Raffle_LightCtrl::_WinEffectInterval() {
  for (size_t k = 0;; k = (k + 1) % DEF_WIN_COLOR.size()) {
    _SetAllLightColor(DEF_WIN_COLOR[k]);
    co_await seconds(0.2);
    _SetAllLightColor(DEF_COLOR);
    co_await seconds(0.1);
  }
}

void Raffle_RewardMgr::ShowAward(int32_t win, Callback<void()> CB) {
  m_txtWin->text = "$" + std::to_string(win);
  object().setIndex(-1);
  object().setActive(true);
  m_ani->play("A_Start");
  Raffle::SoundManager::FadeOutAndInBGM(sounds().BGM_DrawBigwin);
  m_cbFinish = CB;
}

void Raffle_RewardMgr::OnAnimFinish() {
  object().setActive(false);
  if (const auto finished = std::exchange(m_cbFinish, nullptr)) finished();
}
