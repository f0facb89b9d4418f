/*
 * Runs the crab's wheel, from the catch to the prize. The player's own game begins with the blast
 * and asks the server for an outcome; another player's game is created when that outcome arrives.
 * StartWheel stores outcomes by code, and show waits for its own, takes it and turns up to three
 * rings.
 */
#include "games/fish/brindor4/awards/wheel_award.h"

#include "games/fish/brindor4/awards/crab_awards.h"
#include "games/fish/brindor4/awards/manner.h"
#include "games/fish/brindor4/ui/award_panel.h"

REGISTER_COMPONENT(Brindor4::Award::WheelCrabAward)

namespace Brindor4::Award {

using enum SoundData;

WheelCrabAward::WheelCrabAward() : SeatGames(awardOf(FishType::CRAB_WHEEL, kWheel)) {}

// Blasts of other players are passed over here; StartWheel creates their games.
void WheelCrabAward::Begin(const BlastResultInfo& blast, FishBase* killed) {
  if (forts().localUser().ID == BulletHelper::Decode(blast.m_BulletCode).player) SeatGames::Begin(blast, killed);
}

void WheelCrabAward::StartWheel(const Network::BlastWheelStartAck& ack) {
  const int32_t player = BulletHelper::Decode(ack.code).player;
  if (!IsSeat(player)) return;
  FishBase* crab = forts().fishes().GetFish(ack.uniqueId);
  const bool isOwn = player == forts().localUser().ID;
  // An own outcome needs a game already waiting under its code; another player's needs the crab
  // still in the sea.
  if (isOwn ? !find(ack.code) : !crab || !crab->isSpawned()) return;
  // Stored before the game is created, so its show can find it at once.
  m_outcomes[ack.code] = ack.wheel;
  if (!isOwn) create({.m_BulletCode = ack.code, .m_Bet = ack.bet}, ack.code, crab);
}

void WheelCrabAward::ended(BonusGame& game) {
  // Matters for a game that ends before show takes its outcome; after that the entry is gone and
  // the code has moved on.
  m_outcomes.erase(game.code);
  m_rolling.Stop();
  seatOf(game).Hide(false);
  SeatGames::ended(game);
}

Routine WheelCrabAward::show(Game game) {
  constexpr float kLeaves = 0.5f, kAhead = 125;  // so that the whole of it is on the screen
  constexpr double kFills = 1, kTitle = 2.5, kRollSound = 0.5, kLights = 1, kScore = 3.5, kCoins = 2;
  if (game->isLocal) m_Network->Send_Blast_Wheel_Start_Req(game->code, game->bet, game->fish->Info().SID);
  game->fish->OnGet();
  stage().effects->CreateBossCoinEffect(game->at);
  play(SE_COIN_KING, game->playerID);
  seatOf(*game).Hide(true);
  const Ref<BonusWheel> wheel = awards().createWheel(game->at);
  const Ref<Object> panel = wheel->object();
  game->props.push_back(panel);
  wheel->Init({});
  wheel->Fade(1);
  const Vec2 seat = fort(*game).position() + vec2(fort(*game).object().up()) * kAhead;
  stage().ui->GetUIPlayer(game->playerID).makeRoom();
  co_await popUp(panel, 1, awards().placeOf(seat));
  co_await until({this, [this, game] { return m_outcomes.contains(game->code); }});
  const Network::CrabWheelInfo outcome = m_outcomes.extract(game->code).mapped();
  const std::array<std::vector<int32_t>, 3> rings{outcome.m_vecWheelA, outcome.m_vecWheelB, outcome.m_vecWheelC};
  // Raised only after the outcome is taken, as that is stored under the old code. The end request
  // uses the new one.
  ++game->code;
  keepWaiting(*game, true);
  game->winOdds = outcome.m_iOdds;

  co_await seconds(kFills);
  wheel->Init(rings);
  wheel->ShowTitle();
  play(SE_WHEEL_TIP, game->playerID);
  co_await seconds(kTitle);
  wheel->HideTitle();
  int32_t prize = 0;
  // A stop on 0 leads to the next ring: 0, then 50, ends on the second. Three zeros leave prize at
  // 0, which brings the ingots.
  for (int32_t ring = 0; ring < 3 && prize == 0; ++ring) {
    const int32_t stop = outcome.m_vecWheelIndex.at(size_t(ring));
    wheel->SetLevelFx(ring);
    const Tween turning = wheel->SetWheelResult(ring, stop);
    play(SE_WHEEL_ROLL, game->playerID);
    co_await seconds(kRollSound);
    m_rolling.Play(*stage().sound, AwardSound::SE_WHEEL_ROLL_LOOP, Channel::BonusLoop, OffsetOf(game->isLocal));
    co_await turning;
    m_rolling.Stop();
    wheel->LightResult(ring);
    play(SE_WHEEL_ROLL_STOP, game->playerID);
    co_await seconds(kLights);
    prize = rings[size_t(ring)].at(size_t(stop));
    play(prize > 0 ? SE_WHEEL_SCORE : ring < 2 ? SE_WHEEL_POINTER : SE_WHEEL_INGOTS, game->playerID);
  }
  keepWaiting(*game);
  wheel->MakeRoom();
  game->banner = banner(game->playerID, "wheel");
  if (prize == 0) co_await showIngots(game);
  showWin(*game);
  co_await seconds(kScore);
  constexpr int32_t kOwnCoins = 10, kOthersCoins = 2;
  dynamic_cast<UI::AwardPanel&>(awards()).CreateWinCoins(seat, game->playerID,
                                                         game->isLocal ? kOwnCoins : kOthersCoins);
  co_await seconds(kCoins);
  if (game->isLocal) m_Network->Send_Blast_Wheel_End_Req(game->code);
  game->isAnswered = true;
  co_await tween::scale(panel, Uniform(0), kLeaves);
}

// The win climbs step by step.
Routine WheelCrabAward::showIngots(Game game) {
  constexpr int32_t kStep = 100;
  constexpr double kClimbs = 1.5;
  const Ref<Object> ingots = spawn(*game, "ingots", fort(*game).position(), stage().camera->upright());
  // Stops short of the full win, which showWin then sets: odds of 350 at a bet of 10 show 1000,
  // 2000 and 3000 here.
  for (int32_t odds = kStep; odds < game->winOdds; odds += kStep) {
    game->banner.SetValue(odds * game->bet);
    co_await seconds(kClimbs);
  }
  recycle(*game, *ingots);
}

}  // namespace Brindor4::Award
