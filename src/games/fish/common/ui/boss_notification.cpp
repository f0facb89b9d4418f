/*
 * Announces a boss with a banner that sweeps in, stands and sweeps out on a single timeline.
 * Notify picks the pictures, starts the endless border tweens and builds the sequence from sweepIn
 * and sweepOut; when it is done, CancelNotify ends the alarm and resets all. Running tweens are
 * kept in two lists, m_tweens and m_blinks, so that a reset can kill them before it puts the parts
 * back.
 */
#include "games/fish/common/ui/boss_notification.h"

#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(fish::BossNotification)

namespace fish {
namespace {

constexpr float DEF_OUT_X = 1270, kBorderStep = 19;
constexpr Color m_colorHide{1, 1, 1, 0}, m_colorLightNor{0.5f, 0.5f, 0.5f, 1};

void placeX(Object& line, float x) { line.setPos({x, line.pos().y}); }
// Only x is moved, so the 0 given for y has no effect and the line keeps its height.
Tween slideX(Object& line, float x, float secs) { return tween::move(line, {x, 0}, secs).only('x'); }
Tween grow(const Ref<Image>& image, float to, float secs) { return tween::scale(image->object(), Uniform(to), secs); }

void killEach(std::vector<Tween>& tweens) {
  for (Tween& running : std::exchange(tweens, {})) running.kill();
}

// The pivot comes from the picture, so there must be one; the later scaling grows around that
// point.
void _resetImgSize(Image& image, const Ref<Picture>& picture) {
  image.picture = picture;
  image.nativeSize();
  image.object().setPivot(picture->pivot);
}

}  // namespace

// Kills the tweens before it resets what they move, or they would go on changing it. The top lines
// wait on the right, the bottom one on the left.
void BossNotification::_init() {
  killEach(m_tweens);
  killEach(m_blinks);
  placeX(*m_tfLineTop, DEF_OUT_X);
  placeX(*m_tfLineTopWord, DEF_OUT_X);
  placeX(*m_tfLineBottom, -DEF_OUT_X);
  for (const Ref<Image>& image : {m_imgBg, m_imgBoss, m_imgBossWord, m_imgBossBg, m_imgEfftLight})
    image->color = m_colorHide;
  for (const Ref<Image>& ghost : m_vecImgBossEfft) {
    ghost->color = m_colorHide;
    ghost->object().setScale(Uniform(1));
  }
  for (const Ref<Particles>& bubbles : m_vecPsBubble) bubbles->stop(true);
  m_tfCntr->setActive(false);
}

void BossNotification::CancelNotify() {
  m_Camera->Alarm(false);
  _init();
}

void BossNotification::Notify(enumFishKind kind) {
  killEach(m_tweens);
  m_tfCntr->setActive(true);
  for (const KingIconInfo& king : m_vecKingIconInfo) {
    if (enumFishKind(king.KingKind) != kind) continue;
    _resetImgSize(*m_imgBoss, king.KingImg);
    _resetImgSize(*m_imgBossWord, king.KingWord);
    for (const Ref<Image>& ghost : m_vecImgBossEfft) _resetImgSize(*ghost, king.KingImg);
  }
  // The borders loop without end, each pass starting again at 0, so they stop only when m_tweens
  // is killed.
  for (const auto& [border, to] : {std::pair{m_tfBorderTop, -kBorderStep}, {m_tfBorderBottom, kBorderStep}}) {
    placeX(*border, 0);
    m_tweens.push_back(slideX(*border, to, 0.2f).ease(Ease::Linear).loops(-1));
  }
  Sequence banner;
  sweepIn(banner);
  sweepOut(banner);
  m_tweens.push_back(banner.onDone({this, &BossNotification::CancelNotify}));
}

void BossNotification::sweepIn(Sequence& s) {
  for (const Ref<Object>& line : {m_tfLineTop, m_tfLineTopWord, m_tfLineBottom}) s.at(0, slideX(*line, 0, 0.5f));
  s.at(0, tween::fade(m_imgBg, 1, 0.5f));
  for (const Ref<Image>& image : {m_imgBoss, m_imgBossWord}) {
    image->object().setScale(Uniform(5));
    s.at(0.4f, grow(image, 1, 0.2f));
  }
  s.at(0.4f, tween::color(m_imgBoss, m_colorLightNor, 0.2f));
  // The effects start when this tween is done, 0.6 seconds into the banner, as the pictures reach
  // their size.
  s.at(0.4f, tween::color(m_imgBossWord, {}, 0.2f).onDone({this, &BossNotification::_showEffect}));
  s.at(0.5f, tween::fade(m_imgBossBg, 1, 0.1f));
  constexpr float kRipples[][2] = {{0.6f, 0.6f}, {0.7f, 0.8f}, {0.9f, 1}};  // when each ghost grows, and fades
  // The table has three rows, so there may be at most three ghosts. The second one grows from 0.7
  // to 1.2 seconds and fades from 0.8 to 1.3.
  for (size_t i = 0; const Ref<Image>& ghost : m_vecImgBossEfft) {
    // These tweens take no time: they set the ghost to half alpha and its plain size at 0.5
    // seconds, not while the timeline is being built.
    s.at(0.5f, tween::fade(ghost, 0.5f, 0)).with(grow(ghost, 1, 0));
    s.at(kRipples[i][0], grow(ghost, 2, 0.5f)).at(kRipples[i][1], tween::fade(ghost, 0, 0.5f));
    ++i;
  }
}

// Everything is gone at 5 seconds: the lines leave from 4.4 for 0.6, the boss from 4.5 for 0.5.
// The sequence ends there and the reset follows.
void BossNotification::sweepOut(Sequence& s) {
  constexpr float kLeaves = 4.4f;
  s.at(kLeaves, slideX(*m_tfLineTop, DEF_OUT_X, 0.6f)).with(slideX(*m_tfLineTopWord, DEF_OUT_X, 0.6f));
  s.with(slideX(*m_tfLineBottom, -DEF_OUT_X, 0.6f));
  s.with(tween::fade(m_imgBossBg, 0, 0.5f)).with(tween::fade(m_imgBg, 0, 0.5f));
  s.with(tween::color(m_imgBoss, {}, 0.2f));
  s.with(tween::fade(m_imgBossWord, 0, 0.3f)).with(grow(m_imgBossWord, 5, 0.5f));
  s.at(kLeaves + 0.1f, tween::fade(m_imgBoss, 0, 0.5f)).with(grow(m_imgBoss, 5, 0.5f));
}

void BossNotification::_showEffect() {
  for (const Ref<Particles>& bubbles : m_vecPsBubble) bubbles->play();
  Sequence light;
  light.then(tween::fade(m_imgEfftLight, 1, 0.3f)).then(tween::fade(m_imgEfftLight, 0.1f, 0.3f));
  // Six loops of 0.6 seconds last 3.6, so a light that starts at 0.6 is done at 4.2, before the
  // banner leaves. It ends at an alpha of 0.1, which _init clears.
  m_blinks.push_back(light.loops(6));
}

}  // namespace fish
