/*
 * Gives the choice of free games its look: the shade fades in, each mode falls from above to its
 * plate, and after the choice the plates glide down. Modes and plates share one index.
 */
#include "games/slots/common/long_symbols/free_select_btn_mgr.h"

// The modes drop one by one onto their plates, which sink away after the choice.
class Pommeral_FreeSelectBtnMgr : public LongFreeSelectBtnMgr {
 public:
  Ref<Image> m_imgShade;
  std::vector<Ref<Object>> m_imgMian_trans_back;
  FIELDS_ON(LongFreeSelectBtnMgr, m_imgShade, sized(m_imgMian_trans_back, 5))

 protected:
  void open() override;
  void bringIn(size_t mode) override;
  void close() override;
};

REGISTER_COMPONENT(Pommeral_FreeSelectBtnMgr)

void Pommeral_FreeSelectBtnMgr::open() {
  tween::fade(m_imgShade, 1, 0.45f);
  for (const Ref<Object>& plate : m_imgMian_trans_back) {
    // The plates take five seconds to sink, and a tween left from the last choice would drag them
    // down again.
    tween::killOn(*plate);
    plate->setActive(false);
  }
}

void Pommeral_FreeSelectBtnMgr::bringIn(size_t mode) {
  Object& animal = m_arrSelectBtnInfo[mode]->m_imgMain->object();
  animal.setPos({0, 420, 0});
  tween::move(animal, {0, -26.7f, 0}, 0.4f).ease(Ease::OutCubic);
  // The plate stands at once where the animal will land 0.4 seconds later.
  m_imgMian_trans_back[mode]->setPos({0, -26.7f, 0});
  m_imgMian_trans_back[mode]->setActive(true);
  m_AudioMgr->playOn(7, "FreeGamePannelPopUp");
}

void Pommeral_FreeSelectBtnMgr::close() {
  tween::fade(m_imgShade, 0, 0.45f);
  for (const Ref<Object>& plate : m_imgMian_trans_back) tween::move(*plate, {0, -460, 0}, 5).ease(Ease::OutCubic);
}
