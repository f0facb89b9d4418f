#include "games/slots/yeskar/change_stage.h"

#include "engine/ui/media.h"
#include "framework/game/movie/movie_download.h"
#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(Yeskar_ChangeStage)

constexpr const char *kChange = "44_ChangeStage", *kSky = "44_FreeGameBG";

void Yeskar_ChangeStage::onStart() {
  ChangeStage_Movie->finished.add({this, [this] { tween::fade(ChangeStage_Movie, 0, 1); }});
  init();
}

void Yeskar_ChangeStage::init() {
  m_goWave->setActive(false);
  tween::killOn(MainGameBG);
  MainGameBG->color.a = 0;
  showSky(false);
}

// --- the films

void Yeskar_ChangeStage::DownloadMovie() {
  m_fetching.stop();
  m_fetching = start(fetch());
}

Routine Yeskar_ChangeStage::fetch() {
  for (const char* name : {kChange, kSky}) {
    MovieMgr->StartDownLoad(name);
    co_await until({MovieMgr.get(), &pX_MovieDownload::IsMovieExist});
  }
}

void Yeskar_ChangeStage::showSky(bool isFree) {
  ChangeStage_Movie->object().setActive(false);
  const bool hasFilm = isFree && MovieMgr->load(FreeGameBG_Movie, kSky);
  FreeGameBG_Movie->object().setActive(hasFilm);
  if (hasFilm) FreeGameBG_Movie->play();
}

// --- the way

Routine Yeskar_ChangeStage::ChangeStageMovie(Callback<void()> behindIt) {
  constexpr double kFilmTime = 3.5, kWithoutFilm = 1;
  const bool hasFilm = MovieMgr->load(ChangeStage_Movie, kChange);
  if (hasFilm) {
    ChangeStage_Movie->object().setActive(true);
    ChangeStage_Movie->color.a = 0;
    ChangeStage_Movie->play();
    tween::fade(ChangeStage_Movie, 1, 1).delay(0.5f);
    SndMgr->Play("FREE_CHANGE_STAGE");
  }
  tween::fade(MainGameBG, 1, 1);
  co_await seconds(hasFilm ? kFilmTime : kWithoutFilm);
  co_await ChangeStageStart(std::move(behindIt));
}

Routine Yeskar_ChangeStage::ChangeStageStart(Callback<void()> behindIt) {
  constexpr float kRollTime = 1, kAway = 2100;
  SndMgr->Play("CHANGE_WAVE");
  m_goWave->setPos({kAway, 0});
  m_goWave->setActive(true);
  co_await tween::move(m_goWave, {0, 0}, kRollTime).ease(Ease::InOutSine);
  MainGameBG->color.a = 0;
  if (behindIt) behindIt();
  co_await tween::move(m_goWave, {-kAway, 0}, kRollTime).ease(Ease::InSine);
  m_goWave->setActive(false);
}
