/*
 * Runs two shows of the bowl games on repeating timers: a string of crackers that burns up tick by
 * tick, and fireworks that keep going off at random. Starting the crackers resets all that an
 * earlier run has hidden. Both take their sounds to the same audio manager, each on a channel of
 * its own.
 */
#include "games/slots/common/bowl/fireworks.h"

REGISTER_COMPONENT(BowlFireCracker)
REGISTER_COMPONENT(BowlFireWorkMgr)

namespace {

constexpr int32_t kCrackerChannel = 5, kFireWorkChannel = 4;

// The upper end of the range is left out, hence the + 1: anyOffset(3, 3) gives whole numbers from
// -3 to 3.
Vec3 anyOffset(int32_t x, int32_t y) {
  return {float(Random::global().range(-x, x + 1)), float(Random::global().range(-y, y + 1)), 0};
}

}  // namespace

// Shows either the string with its sparks or the group of the final bomb, never both.
void BowlFireCracker::showString(bool is) {
  m_imgLine->object().setActive(is);
  m_goFcTop->setActive(is);
  m_goFinalBombGroup->setActive(!is);
  m_rtBomb->setActive(false);
  is ? m_FCparticle->play() : m_FCparticle->stop();
}

void BowlFireCracker::FC_Play() {
  object().setActive(true);
  showString(true);
  m_goFinalBomb->setActive(true);
  m_rtFireCrackerRoot->setAngles({0, 0, -6});
  for (const auto* column : {&m_vecFC_Left, &m_vecFC_Right})
    for (const Ref<Object>& cracker : *column) cracker->setActive(true);
  m_imgLine->fill = 1;
  m_ticks = 0;
  m_AudioMgr->playOn(kCrackerChannel, m_Sound);
  // Without this, starting again during a run would leave two timers ticking.
  cancelInvokes();
  invoke({this, &BowlFireCracker::tick}, m_fBombTime, m_fBombTime);
}

void BowlFireCracker::tick() {
  static constexpr float kSwing[] = {-12, -6, 0, -6};
  // With ten crackers on the right, last is 19. Tick 0 bursts the lowest on the right, tick 1 the
  // lowest on the left, and tick 18 the top one on the right. Tick 19 brings the final bomb, and
  // tick 20 hides it.
  const size_t now = m_ticks++, last = 2 * m_vecFC_Right.size() - 1;
  m_rtFireCrackerRoot->setAngles({0, 0, kSwing[now % 4]});
  m_imgLine->fill = std::max(0.f, m_imgLine->fill - 0.03f);
  if (now == last) {
    showString(false);
    m_AudioMgr->StopSoundByOrder(kCrackerChannel);
  }
  if (now > last) m_goFinalBomb->setActive(false);
  const std::vector<Ref<Object>>& column = now % 2 ? m_vecFC_Left : m_vecFC_Right;
  // After the last tick only the swing goes on. The second test covers a left column shorter than
  // the right one.
  if (now >= last || now / 2 >= column.size()) return;
  Object& cracker = *column[column.size() - 1 - now / 2];
  cracker.setActive(false);
  m_rtBomb->setPos(cracker.pos());
  m_rtBomb->setActive(true);
}

// The top of a string: it swings and trembles.
class BowlFireCrackerTop : public Component {
 public:
  bool m_bIsLeftFC = false;
  FIELDS(m_bIsLeftFC)

 protected:
  void onCreate() override { m_v3OriPos = object().pos(); }
  // Position and angle are set back, since hiding can catch the top in the middle of a move. It
  // first turns from 0 to one side, then swings between both sides without end.
  void onEnable() override {
    const float first = m_bIsLeftFC ? -15 : 15;
    object().setAngles({});
    object().setPos(m_v3OriPos);
    tween::turn(object(), {0, 0, first}, 0.3f).ease(Ease::Linear).onDone({this, [this, first] {
      tween::turn(object(), {0, 0, -first}, 0.3f).ease(Ease::Linear).loops(-1, true);
    }});
    // Each offset is taken from the kept position, so the trembling never drifts away.
    invoke({this, [this] { object().setPos(m_v3OriPos + anyOffset(3, 3)); }}, 0.1, 0.1);
  }
  void onDisable() override {
    cancelInvokes();
    tween::killOn(object());
  }

 private:
  Vec3 m_v3OriPos;
};

REGISTER_COMPONENT(BowlFireCrackerTop)

void BowlFireWorkMgr::setOff(pX_UImageAnimation& firework) {
  firework.object().setPos(anyOffset(50, 30));
  firework.object().setActive(true);
  firework.ResetToBeginningAndPlay();
  m_AudioMgr->playOn(kFireWorkChannel, "FireWork");
}

void BowlFireWorkMgr::ShowFireWork() {
  // Needs at least five fireworks in the list.
  for (const size_t first : {0, 2, 4}) setOff(*m_vecFireWork.at(first));
  invoke({this, &BowlFireWorkMgr::ShowRandomFireWork}, 0.3, 0.3);
}

void BowlFireWorkMgr::ShowRandomFireWork() {
  std::vector<Ref<pX_UImageAnimation>> free = m_vecFireWork;
  // An active object counts as still burning. When none is free, this round is left out.
  std::erase_if(free, [](const auto& firework) { return firework->object().activeSelf(); });
  if (!free.empty()) setOff(*free[size_t(Random::global().range(0, int32_t(free.size())))]);
}

void BowlFireWorkMgr::HideAllFireWork() {
  // The timer goes first, or it would set off another one after all are hidden.
  cancelInvokes();
  for (const Ref<pX_UImageAnimation>& firework : m_vecFireWork) firework->object().setActive(false);
}
