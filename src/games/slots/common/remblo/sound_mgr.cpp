#include "games/slots/common/reels/sound_mgr.h"

// The sounds of a slot, and those that the slots with a Remblo pool have beside them.
class RembloSoundMgr : public Slot_SoundMgr {
 protected:
  const std::vector<Files>& usualClips() const override {
    static const std::vector<Files> clips = [this] {
      std::vector<Files> all{{"BGM_FREE_SELECT", {"music_calm"}},
                             {"BGM_STEPBYSTEP", {"music_bonus"}},
                             {"SE_GOLDEN_SYMBOL_UP", {"level_up"}},
                             {"SE_GOLDEN_SYMBOL_DOWN", {"change"}},
                             {"SE_SCATTER_APPEAR", {"scatter_1"}},
                             {"SE_SCATTER_RESULT", {"scatter_3"}},
                             {"SE_SELECT", {"pick"}},
                             {"SE_REMBLOJP_ALARM", {"alarm"}},
                             {"SE_REMBLO_WIN", {"jackpot"}},
                             {"SE_COIN_ROLLING", {"common/coin_roll"}},
                             {"SE_ADD_SPIN", {"level_up"}},
                             {"SE_ADD_SPIN_PARTICLE", {"multiply"}},
                             {"SE_REMBLO_VALUE_GET", {"collect"}},
                             {"SE_SCATTER_SEND", {"fly"}},
                             {"SE_SCATTER_RECV", {"count"}},
                             {"SE_REMBLOSHOW", {"reveal"}},
                             {"SE_REMBLOFLY", {"fly"}},
                             {"SE_RESULT_APPEAR", {"reveal"}},
                             {"SE_RESULT_SCORE_APPEAR", {"collect"}},
                             {"SE_RESULT_MIX", {"level_up"}},
                             {"SE_RESULT_TOTAL_SHOW", {"feature_end"}},
                             {"SE_RESULT_HIDE", {"change"}}};
      const std::vector<Files>& usual = Slot_SoundMgr::usualClips();
      all.insert(all.end(), usual.begin(), usual.end());
      return all;
    }();
    return clips;
  }
};
REGISTER_COMPONENT(RembloSoundMgr)
