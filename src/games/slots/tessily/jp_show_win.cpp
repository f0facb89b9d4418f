#include "games/slots/tessily/jp_show_win.h"

#include "framework/game/core/ratio_ctrl.h"

namespace TSL {

REGISTER_COMPONENT(TSL_JpShowWin)

void TSL_JpShowWin::ShowHitCoinFly(int32_t flower, const std::vector<Ref<TSL_JpCoin>>& coins) {
  constexpr float kFlyTime = 0.8f;
  for (size_t i = 0; i < coins.size() && i < m_vecHitCoin.size(); ++i) {
    Object& copy = m_vecHitCoin[i]->object();
    m_vecHitCoin[i]->picture = m_vecCoinSprite.at(size_t(flower));
    copy.setActive(true);
    copy.setWorldPos(coins[i]->object().worldPos());
    copy.setScale({1.124f, 1.124f, 1});
    tween::moveWorld(copy, m_vecHitParticle[size_t(flower)]->object().worldPos(), kFlyTime);
    tween::scale(copy, {0, 0, 0}, kFlyTime).ease(Ease::InCubic);
  }
}

void TSL_JpShowWin::hit(int32_t flower) {
  if (size_t(flower) < m_vecHitParticle.size()) m_vecHitParticle[size_t(flower)]->play();
  SndMgr->PlayBGM("SE_FEATUREJP_BOARDHIT");
}

void TSL_JpShowWin::ShowJpWinPanel(int32_t flower, int32_t win) {
  if (const size_t i = size_t(flower); i < m_vecBgColor.size()) {
    m_imgBg->color = m_vecBgColor[i];
    m_imgCoin->picture = m_vecCoinSprite[i];
    m_imgJPWord->picture = m_vecWordSprite[i];
  }
  m_imgJPWord->nativeSize();
  m_utxtJpWinNum->text = text::number(inCents(win));
  m_goJpWin->setActive(true);
  m_goJpWin->get<Animator>()->play("Show");
  SndMgr->Play("SE_FEATUREJP_RESULT");
  SndMgr->PlayBGM("BGM_FEATURE_JP_RESULT");
}

void TSL_JpShowWin::HideJpWinPanel() {
  m_goJpWin->setActive(false);
  for (const Ref<Image>& copy : m_vecHitCoin) copy->object().setActive(false);
}

}  // namespace TSL
