#include "games/arcade/common/caldrith_machine/panel/bet_items.h"

#include <cmath>

#include "framework/kit/runtime/utility.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"

REGISTER_COMPONENT(caldrith_machine::DownBetItemCtl)
REGISTER_COMPONENT(caldrith_machine::UpBetPanelItemCtl)
REGISTER_COMPONENT(caldrith_machine::ChipBtnCtl)

namespace caldrith_machine {

void DownBetItemCtl::Init(int betIndex) {
  m_betIndex = betIndex;
  m_icon->show(iconOfSlot(betIndex));
  m_iconBg->show(spritesOfSlot(betIndex).iconBgName);
  m_frame->show(spritesOfSlot(betIndex).frameName);
  m_clickBtn->beClickMode = false;
  m_clickBtn->SetOnClick({this, [this] {
    if (m_data->takesBets()) m_data->clicks.slot = m_betIndex;
  }});
  ShowResultMode(false, false, false);
}

void DownBetItemCtl::onUpdate() {
  if (m_betIndex < 0) return;
  const int64_t bet = m_data->bet[m_betIndex];
  m_odds->text = m_data->oddsText(m_data->odds[m_betIndex]);
  m_bet->text = m_data->moneyText(bet);
  if (const bool lit = bet > 0; std::exchange(m_beLitBg, lit) != lit) {
    const ColorSprites& sprites = spritesOfSlot(m_betIndex);
    m_iconBg->show(lit ? sprites.lightIconBgName : sprites.iconBgName);
    m_frame->show(lit ? sprites.lightFrameName : sprites.frameName);
  }
  if (m_lightUpTime > 0 && (m_lightUpTime -= Clock::dt()) <= 0) {
    m_icon->show(iconOfSlot(m_betIndex));
    m_icon->object().setScale({1, 1, 1});
  }
}

void DownBetItemCtl::LightUp() {
  m_lightUpTime = config().betBtnLightUpTime;
  m_icon->show(m_data->edition->lightSprites[animalOfSlot(m_betIndex)]);
  m_icon->object().setScale({config().betBtnIconScale, config().betBtnIconScale, 1});
}

void DownBetItemCtl::ShowResultMode(bool beResultMode, bool beBet, bool beWin) {
  constexpr float unplayedAlpha = 0.5f;
  m_container->alpha = !beResultMode ? 1 : !beBet ? unplayedAlpha : beWin ? 1 : m_data->edition->lostBetAlpha;
  m_winFrame->setActive(false);
  if (beResultMode && beWin) play(m_winFrame, "FlashWinFrame", 0);
}

void UpBetPanelItemCtl::Init(int betIndex) {
  m_betIndex = betIndex;
  m_icon->show(iconOfSlot(betIndex));
  m_iconBg->show(spritesOfSlot(betIndex).upBetBgName);
}

void UpBetPanelItemCtl::onUpdate() {
  if (m_betIndex < 0) return;
  int64_t shown = m_data->otherViewBet[m_betIndex];
  if (const auto total = float(shown); total > m_curValue) {
    m_curValue =
        kit::Func::LerpEx(m_curValue, total, config().betRollingSpeed * Clock::dt(), config().minRollingOffset);
    if (total - m_curValue < 2) m_curValue = total;
    shown = int64_t(std::ceil(m_curValue)) / 10 * 10;
  } else {
    m_curValue = total;
  }
  m_bet->text = m_data->moneyText(shown);
}

void ChipBtnCtl::Init(int index) {
  m_index = index;
  m_chipNum->text = m_data->moneyText(CHIP_INIT_VALUE[index].viewValue);
  m_clickBtn->click.set({this, [this] { m_data->clicks.chip = m_index; }});
}

void ChipBtnCtl::onUpdate() {
  constexpr int focusDepth = 10;
  if (m_index < 0) return;
  const CHIP_DEFINE& chip = CHIP_INIT_VALUE[m_index];
  const bool beFocus = m_data->m_chipFocusIndex == m_index;
  const bool beEnable = m_data->referenceBetedMoney() >= chip.plusValue * m_data->theme().ratio();
  if (std::exchange(m_beFocus, beFocus) != beFocus) {
    m_chipView->show(beFocus ? chip.focusSpriteName : chip.spriteName);
    m_chipView->depth = m_chipNum->depth = beFocus ? focusDepth : 0;
    play(m_chipView->object(), beFocus ? "Chip_focus" : "Chip_rest");
  }
  m_chipView->setEnabled(beEnable);
  m_chipNum->setEnabled(beEnable);
  m_clickBtn->touchable = beEnable;
  if (beFocus && !beEnable && m_index > 1 && m_data->edition->chipFocusStepsDown) {
    GameAudio::Play("Chips");
    --m_data->m_chipFocusIndex;
  }
}

}  // namespace caldrith_machine
