/*
 * Animates the change of scenery and the title around the free game. ShowFreeTitle opens the
 * title, FreeBGChange(1) fades the backgrounds in and then turns the title into the banner, and
 * FreeBGChange(0) undoes both. The end of each change is a flag that callers poll, set by the last
 * tween of the chain. The title for additional spins runs apart from this, with its own object and
 * flag.
 */
#include "games/slots/gravona/free_eft.h"

#include "games/slots/gravona/rules/game_data.h"

REGISTER_COMPONENT(GV_FreeEft)

namespace {

constexpr Color kFreeClear{1, 1, 1, 0};
constexpr float kAbove = 1000, kBannerHeight = 318;  // in the title's own units

void placeWord(const Ref<Object>& word, Vec3 place) {
  word->setScale({1, 1, 1});
  word->setPos(place);
}

void toBanner(const Ref<Object>& word, float x, float secs) {
  tween::move(word, {x, kBannerHeight}, secs).ease(Ease::Linear);
}

}  // namespace

void GV_FreeEft::onStart() {
  FreeObjActive(false);
  m_rtFreeWordGroupAgain->setActive(false);
}

void GV_FreeEft::FreeObjActive(bool bAct) {
  for (const Ref<Image>& image : m_imgFreeChange) image->object().setActive(bAct);
  m_goFreeTitleRoot->setActive(bAct);
}

// Puts the words back to their opening places, since the last free game left them small and up in
// the banner. The played number and the "of" start high above, from where FreeWordChange brings
// them down.
void GV_FreeEft::FreeTitleInit() {
  for (const Ref<Image>& image : m_imgFreeChange) image->color = kFreeClear;
  m_rtFreeWordGroup->setScale({0, 0, 0});
  m_rtFreeWordGroup->setPos({});
  placeWord(m_rtTotalNum, {-260, 0});
  placeWord(m_rtFreeWord, {-50, 0});
  placeWord(m_rtSpinsWord, {210, 0});
  m_rtFreeNum->setPos({110, kAbove});
  m_rtOfWord->setPos({236, kAbove});
  m_bFreeChangeOK = false;
}

void GV_FreeEft::ShowFreeTitle() {
  FreeTitleInit();
  m_goFreeTitleRoot->setParent(m_trmFreeTitleFirstParent, Keep::Local);
  for (const Ref<Object>& o : {m_rtFreeWordGroupAgain, m_rtOfWord, m_rtFreeNum}) o->setActive(false);
  FreeObjActive(true);
  tween::killOn(m_rtFreeWordGroup);
  tween::scale(m_rtFreeWordGroup, {1, 1, 1}, 0.3f).ease(Ease::Linear).onDone({this, &GV_FreeEft::FreeWordGroupLoop});
}

void GV_FreeEft::FreeWordGroupLoop() {
  // Endless, so it has to be killed before the group is scaled for anything else.
  tween::scale(m_rtFreeWordGroup, {1.1f, 1.1f, 1}, 1).ease(Ease::OutCubic).loops(-1, true);
}

void GV_FreeEft::fadeFreeBackground(Color to, Callback<void()> done) {
  // A fade still running would pull at the same colours. All images start at time 0 of one
  // sequence, so done runs once for all of them.
  m_seqFreeChange.kill();
  m_seqFreeChange = Sequence();
  for (const Ref<Image>& image : m_imgFreeChange)
    m_seqFreeChange.at(0, tween::color(image, to, 0.3f).ease(Ease::Linear));
  m_seqFreeChange.ease(Ease::Linear).onDone(std::move(done));
}

// The way in relies on ShowFreeTitle having cleared m_bFreeChangeOK; the way back clears it
// itself. Other values do nothing.
void GV_FreeEft::FreeBGChange(int32_t iState) {
  if (iState == 1) {
    fadeFreeBackground({}, {this, &GV_FreeEft::FreeWordChange});
  } else if (iState == 0) {
    m_bFreeChangeOK = false;
    // Shown before the fade begins, because they appear through the free backgrounds as these turn
    // clear.
    for (const Ref<Image>& image : m_imgMainChange) image->setEnabled(true);
    fadeFreeBackground(kFreeClear, {this, &GV_FreeEft::FreeEndOk});
    tween::move(m_rtFreeWordGroup, {0, kAbove}, 0.3f).ease(Ease::Linear);
  }
}

void GV_FreeEft::FreeWordChange() {
  for (const Ref<Image>& image : m_imgMainChange) image->setEnabled(false);  // only now is it covered
  tween::killOn(m_rtFreeWordGroup);
  m_rtFreeNum->setActive(true);
  m_rtOfWord->setActive(true);
  for (const Ref<Object>& word : {m_rtTotalNum, m_rtFreeWord, m_rtSpinsWord})
    tween::scale(word, {0.6f, 0.6f, 1}, 0.6f).ease(Ease::Linear);
  // The opening has the total first; in the banner it moves to the far right, behind the played
  // number and the "of".
  toBanner(m_rtTotalNum, 263, 0.6f);
  toBanner(m_rtFreeWord, -173, 0.6f);
  toBanner(m_rtSpinsWord, -18, 0.6f);
  toBanner(m_rtFreeNum, 105, 0.6f);
  toBanner(m_rtOfWord, 186, 0.5f);
  // Brings the group back from wherever the pulse stood. At one second it outlasts the words' 0.6,
  // so its end marks the end of the whole change.
  tween::scale(m_rtFreeWordGroup, {1, 1, 1}, 1).ease(Ease::Linear).onDone({this, [this] { m_bFreeChangeOK = true; }});
}

void GV_FreeEft::FreeEndOk() {
  FreeObjActive(false);
  m_bFreeChangeOK = true;
}

void GV_FreeEft::scaleTitleAgain(float to, Callback<void()> done) {
  tween::scale(m_rtFreeWordGroupAgain, {to, to, to}, 0.3f).ease(Ease::Linear).onDone(std::move(done));
}

void GV_FreeEft::ShowFreeTitleAgain() {
  // Cleared first, because the flag is still true from the previous time and the caller would not
  // wait.
  m_bShowTitleAgain = false;
  m_rtFreeWordGroupAgain->setScale({0, 0, 0});
  m_txtFreeNumAgain->text = text::number(gravona::data().m_iAddFreeTimes);
  m_rtFreeWordGroupAgain->setActive(true);
  scaleTitleAgain(1, {this, [this] { m_bShowTitleAgain = true; }});
}

void GV_FreeEft::HideShowTitleAgain() {
  scaleTitleAgain(0, {this, [this] { m_rtFreeWordGroupAgain->setActive(false); }});
}
