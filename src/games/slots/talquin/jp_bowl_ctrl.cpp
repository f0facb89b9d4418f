/*
 * Moves the bowl into the egg game and back by playing two lids, one behind the bowl and one in
 * front. ShowIntoJp drops the bowl and closes the front lid; liftLid plays the same frames
 * backwards and returns the lid to its place behind. The filling is swapped while the front lid is
 * on its way. The lid movements share m_hasPlayed, so just one can be waited for at a time.
 */
#include "games/slots/common/egg_bowl/jp_bowl_ctrl.h"
#include "framework/game/ui/image_animation.h"

// A bowl with five fillings, whose lid stands behind it until it closes for the egg game.
class Tqn_JpBowlCtrl : public EggBowlCtrl {
 public:
  Ref<Panel> m_panel;  // of all its pictures
  Ref<Image> m_imgcBowlBot;
  std::vector<Ref<Picture>> m_vecBowlBot;  // under the lid, then by level
  Ref<pX_UImageAnimation> m_imganiBowlCoverBehind, m_imganiBowlCoverFront;

  void BowlRootInit(int32_t level) override;
  void SetBowlBotPic(int32_t level) override {
    // Index 0 is the picture under the lid, so levels are moved up by one: level 2 takes index 3,
    // and a level of 7 is held at 4 and takes index 5.
    m_imgcBowlBot->picture = m_vecBowlBot[size_t(std::clamp(level, 0, 4) + 1)];
  }
  Routine ShowIntoJp() override;
  void BowlInitInJp() override;
  void OpenBowlCover() override { start(liftLid()); }

  FIELDS_ON(EggBowlCtrl, m_panel, m_imgcBowlBot, sized(m_vecBowlBot, 6), m_imganiBowlCoverBehind,
            m_imganiBowlCoverFront)

 private:
  static constexpr float kHomeScale = 0.3f;
  Routine liftLid();
  Wait playLid(pX_UImageAnimation&, int32_t from, int32_t to, bool hides = false);
  bool m_hasPlayed = false;
};

REGISTER_COMPONENT(Tqn_JpBowlCtrl)

void Tqn_JpBowlCtrl::BowlRootInit(int32_t level) {
  // A lid routine still under way would go on changing the pictures set here.
  stopAll();
  BowlInit(kHomeScale);
  m_imganiBowlCoverFront->object().setActive(false);
  playLid(*m_imganiBowlCoverBehind, 0, 0);
  m_imganiBowlCoverBehind->Pause();
  SetBowlBotPic(level);
}

Wait Tqn_JpBowlCtrl::playLid(pX_UImageAnimation& lid, int32_t from, int32_t to, bool hides) {
  // The flag and the callback are set before the start, so that the end of even a single frame is
  // not missed. The list is rebuilt after the range has changed.
  m_hasPlayed = false;
  lid.object().setActive(true);
  lid.m_iStartIndex = from;
  lid.m_iEndIndex = to;
  lid.m_bHideWhenEnd = hides;
  lid.RebuildSpriteList();
  lid.callWhenFinished = {this, [this] { m_hasPlayed = true; }};
  lid.ResetToBeginningAndPlay();
  return until({this, [this] { return m_hasPlayed; }});
}

Routine Tqn_JpBowlCtrl::ShowIntoJp() {
  co_await drop({0, -115, 0});
  // This plays a single frame, just to hide the lid behind when it ends.
  co_await playLid(*m_imganiBowlCoverBehind, 0, 0, true);
  co_await playLid(*m_imganiBowlCoverFront, 0, 2);
  m_AudioMgr->playOn(5, "JP_bowl_close", 1);
  m_imgcBowlBot->picture = m_vecBowlBot[0];
  co_await playLid(*m_imganiBowlCoverFront, 3, 9);
  co_await BowlCloseOver();
}

void Tqn_JpBowlCtrl::BowlInitInJp() {
  SetBowlParent(true);
  BowlInit(kHomeScale);
  m_panel->alpha = 0;
  tween::fade(m_panel, 1, 0.5f).ease(Ease::Linear);
}

Routine Tqn_JpBowlCtrl::liftLid() {
  co_await playLid(*m_imganiBowlCoverFront, 9, 3);
  SetBowlBotPic(0);
  co_await playLid(*m_imganiBowlCoverFront, 2, 0, true);
  // Nothing waits for this last movement, which ends on frame 0, where BowlRootInit also rests the
  // lid.
  playLid(*m_imganiBowlCoverBehind, int32_t(m_imganiBowlCoverBehind->frames.size()) - 1, 0);
}
