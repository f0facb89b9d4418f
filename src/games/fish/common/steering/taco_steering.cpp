/*
 * Moves one tentacle through rising, swinging and withdrawing. The state picks the clip and the
 * path of the tip, and the frame picks the point on that path; the place comes from a table by the
 * seed and turns with the ground. In step() the last branch handles a clip that has ended: it
 * starts again, or the fish leaves if it was withdrawing.
 */
#include "games/fish/common/steering/taco_steering.h"

namespace fish {
namespace {

constexpr KingTacoSteering::FootInfo kPlaces[KingTacoSteering::kLocations] = {
    {{42, 97.5f}, 150, 1.15f, 501, 12}, {{-61, 27}, -70, 1.15f, 504, 13}, {{-165, 135}, -125, 1.7f, 507, 13},
    {{14.5f, -50}, -5, 1.7f, 510, 12},  {{60, 212}, 125, 1.7f, 513, 13},  {{210.5f, -120}, 60, 1.7f, 516, 13}};

// Where its tip is, as it comes out and as it swings, at even distances of time.
constexpr Vec2 kAppearing[] = {{0, -265},   {16, -250},  {34, -237},  {54, -221},  {77, -205}, {93, -192}, {107, -179},
                               {113, -163}, {113, -144}, {109, -126}, {102, -108}, {97, -92},  {90, -76},  {82, -60},
                               {72, -44},   {62, -27},   {47, -12},   {34, 0},     {18, 11},   {1, 19},    {-16, 24}};
// Begins near the last point of kAppearing and ends near its own first one, so neither the change
// nor the repeat makes the tip jump.
constexpr Vec2 kSwinging[] = {
    {-27, 24},   {-42, 25},   {-62, 24},   {-76, 23},   {-94, 16},   {-105, 13},  {-118, 7},   {-126, 2},   {-136, -6},
    {-141, -11}, {-145, -16}, {-148, -20}, {-150, -24}, {-150, -27}, {-148, -28}, {-146, -28}, {-140, -24}, {-136, -21},
    {-129, -16}, {-123, -14}, {-118, -10}, {-105, -3},  {-93, 7},    {-83, 10},   {-66, 17},   {-57, 20},   {-36, 27},
    {-25, 29},   {-5, 32},    {9, 32},     {31, 31},    {43, 28},    {62, 22},    {74, 19},    {91, 10},    {101, 5},
    {111, -3},   {117, -10},  {124, -20},  {130, -26},  {132, -33},  {135, -39},  {133, -44},  {132, -46},  {129, -47},
    {125, -47},  {120, -46},  {115, -44},  {108, -39},  {102, -36},  {92, -28},   {86, -23},   {73, -16},   {65, -9},
    {52, -2},    {41, 3},     {24, 11},    {11, 15},    {-6, 20},    {-19, 22}};

template <size_t N>
Vec2 tipOn(const Vec2 (&way)[N], float share) {
  const float at = share * float(N - 1);
  // N - 2 keeps share 1 on the last stretch. With the 21 points of kAppearing, share 0.52 gives
  // 10.4: four tenths of the way from (102, -108) to (97, -92), which is (100, -101.6).
  const size_t last = std::min(size_t(at), N - 2);
  return way[last] + (way[last + 1] - way[last]) * (at - float(last));
}

}  // namespace

// The seed is the index into kPlaces and must pass isLocation().
KingTacoSteering::KingTacoSteering(const Start& start, const SeaField& field, eng::Callback<float()> groundTurn,
                                   bool swingsForAll)
    : Steering(start, field),
      m_place(kPlaces[start.seed]),
      m_groundTurn(std::move(groundTurn)),
      m_swingsForAll(swingsForAll) {}

void KingTacoSteering::enter(ENUM_STEERING_STATE state, std::string_view name, int32_t frames) {
  m_state = state;
  m_frames = {frames, 30};
  clip = name;
}

void KingTacoSteering::begin() {
  canBeHit = true;
  m_isSwinging = false;
  m_since = m_start.time;
  enter(APPEAR, "appear", 62);
  step(0);
}

bool KingTacoSteering::step(float dt) {
  m_frames.time += dt;
  const bool hasEnded = m_frames.hasEnded();
  if (m_state == APPEAR && hasEnded) {
    enter(SWING, "swim", 74);
    m_isSwinging = true;
    if (m_swingsForAll) m_since = time();
  } else if (m_state == SWING && time() - m_since >= m_place.Alive) {
    canBeHit = m_swingsForAll;
    // The clip isn't changed here: the swing is finished first, so the tip is close to where the
    // way back begins.
    m_state = SWING_TO_RETRACT;
  } else if (m_state == SWING_TO_RETRACT && hasEnded) {
    enter(RETRACT, "retract", 64);
    canBeHit = false;
    m_isSwinging = false;
  } else if (hasEnded) {
    m_frames.time = 0;
    if (m_state == RETRACT) return false;
  }
  const float share = m_frames.share();
  // Withdrawing runs the way out backwards: at share 0.25 the reach is 0.75.
  m_reach = m_state == APPEAR ? share : m_state == RETRACT ? 1 - share : 1;
  m_tip = m_reach < 1 ? tipOn(kAppearing, m_reach) : tipOn(kSwinging, share);

  const float turn = m_groundTurn();
  m_pose = {RotateXY(m_place.Pos, turn), m_place.Rot + turn};
  return true;
}

}  // namespace fish
