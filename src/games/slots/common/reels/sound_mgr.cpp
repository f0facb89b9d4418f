#include "games/slots/common/reels/sound_mgr.h"

REGISTER_COMPONENT(Slot_SoundMgr)

const std::vector<GameSoundMgr::Files>& Slot_SoundMgr::usualClips() const {
  static const std::vector<Files> clips{{"BGM_MAIN", {"music"}},
                                        {"BGM_FREE", {"music_free"}},
                                        {"BGM_FREE_ENTER_LOOP", {"music_free"}},
                                        {"BGM_YOU_WIN_LOOP", {"common/win_music_you"}},
                                        {"BGM_BIG_WIN_LOOP", {"common/win_music_big"}},
                                        {"BGM_MEGA_WIN_LOOP", {"common/win_music_mega"}},
                                        {"BGM_SUPER_WIN_LOOP", {"common/win_music_super"}},
                                        {"SE_INFO", {"common/click"}},
                                        {"SE_START", {"common/click"}},
                                        {"SE_BET", {"button"}},
                                        {"SE_AUTO_START", {"button"}},
                                        {"SE_AUTO_STOP", {"common/back"}},
                                        {"SE_TAKE", {"common/coin_roll"}},
                                        {"SE_SPIN_START", {"spin"}},
                                        {"SE_SPIN_STOP", {"reel_stop"}},
                                        {"SE_WIN_SMALL_ODDS", {"win_small"}},
                                        {"SE_WIN_MIDDLE_ODDS", {"win_medium"}},
                                        {"SE_WIN_BIG_ODDS", {"win_large"}},
                                        {"SE_WIN_SUPER_ODDS", {"win_large"}},
                                        {"SE_WIN_OF_A_KIND", {"common/gift"}},
                                        {"SE_YOU_WIN", {"feature_end"}},
                                        {"SE_BIG_WIN", {"win_big"}},
                                        {"SE_MEGA_WIN", {"common/win_music_mega"}},
                                        {"SE_SUPER_WIN", {"common/win_music_super"}},
                                        {"SE_SCATTER_STOP", {"scatter_1", "scatter_2", "scatter_3"}},
                                        {"SE_SCATTER_LISTEN", {"tension"}},
                                        {"SE_SCATTER_WIN", {"scatter_3"}},
                                        {"SE_FREEGAME_ALARM", {"trigger"}},
                                        {"SE_ENTER_FREE", {"feature_start"}},
                                        {"SE_WILD", {"wild"}},
                                        {"SE_WILD_WIN", {"wild"}}};
  return clips;
}
