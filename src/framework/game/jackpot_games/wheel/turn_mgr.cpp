#include "framework/game/jackpot_games/wheel/turn_mgr.h"

REGISTER_COMPONENT(JP_JpTurnMgr)

static Vec3 evenly(float scale) { return {scale, scale, scale}; }

static void setLight(Image& light, float scale, float alpha) {
  light.object().setScale(evenly(scale));
  light.color.a = alpha;
}

Tween JP_JpTurnMgr::JpTurnIn(Callback<void()> turn) {
  using namespace tween;
  Clear();
  m_goCntr->setActive(true);
  m_tfGoldGod->setScale(evenly(0.25f));
  m_tfGoldGod->setPos(m_vecGodMovPath.at(0));
  setLight(*m_sptLightSmall, 0, 1);
  setLight(*m_sptLishtMiddle, 0, 0);
  setLight(*m_imgLightBig, 0.3f, 0);
  m_wdJpTitle->alpha = 1;

  const auto atFullLight = [this, turn] {
    m_imgBK->color.a = 0;
    m_tfGoldGod->setPos(DEF_GOD_POS);
    stopSparkles();
    turn();
  };
  m_Sequence = Sequence()
                   .at(0, path(m_tfGoldGod, m_vecGodMovPath, 2.6f).ease(m_curvePathSpeed))
                   .at(0, scale(m_tfGoldGod, evenly(0.59f), 1.6f).ease(Ease::InQuad))
                   .at(1.6f, scale(m_tfGoldGod, evenly(1), 1).ease(Ease::Linear))
                   .at(0, fade(m_imgBK, 0.7f, 0.8f))
                   .at(1.6f, scale(m_sptLightSmall->object(), evenly(3), 1).ease(Ease::InCubic))
                   .at(1.8f, fade(m_sptLightSmall, 0, 1).ease(Ease::InCubic))
                   .at(2.2f, call(this, 0, {m_psLight1.get(), &Particles::play}))
                   .at(1.7f, scale(m_sptLishtMiddle->object(), evenly(3), 0.9f).ease(Ease::InCubic))
                   .at(1.7f, fade(m_sptLishtMiddle, 1, 0.6f).loops(2, true))
                   .at(2.5f, call(this, 0, {m_psLight2.get(), &Particles::play}))
                   .at(1.8f, scale(m_imgLightBig->object(), evenly(3), 1).ease(Ease::InCubic))
                   .at(1.8f, fade(m_imgLightBig, 1, 1).ease(Ease::InQuart).onDone({this, atFullLight}))
                   .at(2.6f, scale(m_wdJpTitle->object(), evenly(1), 0.8f).ease(Ease::OutBack))
                   .at(4.2f, fade(m_wdJpTitle, 0, 0.8f))
                   .at(4.2f, fade(m_imgLightBig, 0, 0.8f))
                   .onDone({this, &JP_JpTurnMgr::Clear});
  return m_Sequence;
}

Tween JP_JpTurnMgr::JpTurnOut(Callback<void()> turn) {
  Clear();
  m_goCntr->setActive(true);
  m_Sequence = Sequence()
                   .then(tween::fade(m_imgBK, 1, 0.8f))
                   .call(turn)
                   .then(tween::fade(m_imgBK, 0, 0.8f))
                   .onDone({this, &JP_JpTurnMgr::Clear});
  return m_Sequence;
}

void JP_JpTurnMgr::fadeTip(float alpha, float secs) {
  tween::killOn(m_wgtTapStartTip);
  tween::fade(m_wgtTapStartTip, alpha, secs).ease(Ease::InCubic);
}

void JP_JpTurnMgr::stopSparkles() {
  m_psLight1->stop();
  m_psLight2->stop();
}

void JP_JpTurnMgr::Clear() {
  m_Sequence.kill();
  tween::killOn(m_wgtTapStartTip);
  m_wgtTapStartTip->alpha = m_imgBK->color.a = 0;
  for (const Ref<Image>& light : {m_sptLightSmall, m_sptLishtMiddle, m_imgLightBig}) light->object().setScale({});
  m_wdJpTitle->object().setScale({});
  m_tfGoldGod->setPos(DEF_GOD_POS);
  stopSparkles();
  m_goCntr->setActive(false);
}
