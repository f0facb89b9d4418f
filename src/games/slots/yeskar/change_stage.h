#pragma once

#include "engine/engine.h"

class GameSoundMgr;
class pX_MovieDownload;

namespace eng {
struct Video;
}

// The way between the ship and the storm: a film, then a wave that rolls over everything, and behind it the stage is
// changed. Another film is the sky of the free games. Both are fetched while the player plays; until they are here it
// goes without the first, and a picture takes the other's place.
class Yeskar_ChangeStage : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<pX_MovieDownload> MovieMgr;
  Ref<Video> ChangeStage_Movie, FreeGameBG_Movie;
  Ref<Image> MainGameBG;  // comes before the film, and hides the reels
  Ref<Object> m_goWave;

  void DownloadMovie();
  Routine ChangeStageMovie(Callback<void()> behindIt);  // into the storm
  Routine ChangeStageStart(Callback<void()> behindIt);  // the wave alone; none: for the look of it
  void showSky(bool isFree);
  void init();

  FIELDS(SndMgr, MovieMgr, ChangeStage_Movie, FreeGameBG_Movie, MainGameBG, m_goWave)

 protected:
  void onStart() override;

 private:
  Routine fetch();
  Run m_fetching;
};
