#include "entry/catalogue/lobby_game_def.h"

#include <algorithm>
#include <tuple>

#include "app/main/check_version.h"
#include "entry/catalogue/game_icon_data.h"

struct LobbyGameDef::Game {
  int32_t id;
  const char *name, *scene, *file;
  int32_t category;     // 0 fish, 1 slots, 2 machines and races, 3 tables
  int32_t bundles = 0;  // the game whose bundles it uses; 0: its own
  bool hasLowPixelScene = false;
  const char* button = nullptr;  // none: called like the file
  const char* platformId = "";
  bool isPortrait = false, showsEachReward = false;  // of the platform's games
  bool isOpened = false, isHidden = false;
};

[[maybe_unused]] static const bool kHearsOfCategories = [] {
  CheckVersion::feature("CategoryArr").add([](const std::string& digits, int32_t) {
    std::vector<int32_t> categories;
    for (const char digit : digits) categories.push_back(digit - '0');
    LobbyGameDef::Instance().SetGameCategory(categories);
  });
  return true;
}();

// By position, which the servers know: add at the end only.
LobbyGameDef::LobbyGameDef()
    : m_games{
          // clang-format off
    {3206, "PX_Murrelin", "Murrelin_MG", "02_Murrelin", 1},
    {3203, "PX_Aubriths", "AubrithsMainGame", "03_Aubriths", 1},
    {3807, "PX_Skellum", "Skellum", "04_Skellum", 2},
    {3209, "PX_Veltora", "VeltoraMainScene", "05_Veltora", 1},
    {3806, "PX_Quorrel", "Quorrel3D", "08_Quorrel", 2},
    {3802, "PX_Roulette", "Roulette", "07_Roulette", 3},
    {3205, "PX_Harrowind", "HarrowindMainGame", "10_Harrowind", 1},
    {3201, "PX_Tiravel", "TiravelScene", "11_Tiravel", 1},
    {3207, "PX_Obrenth", "ObrenthMG", "12_Obrenth", 1},
    {3705, "PX_Brindor2", "Brindor2", "06_Brindor2", 0, 0, true},
    {3210, "PX_Kolvastine", "KolvastineScene", "17_Kolvastine", 1},
    {3211, "PX_Salvenor", "SalvenorMG", "15_Salvenor", 1},
    {3204, "PX_Bexalt", "Coravale", "16_Bexalt", 1},
    {3202, "PX_FennoPlus", "FennoPlus", "14_FennoPlus", 1},
    {3213, "PX_Zindle", "Zindle", "13_Zindle", 1},
    {3810, "PX_Jallow", "Jallow", "23_Jallow", 2},
    {3809, "PX_Drizzet", "DrizzetScene", "22_Drizzet", 2},
    {3214, "PX_Pelmora", "Pelmora_MG", "20_Pelmora", 1},
    {3703, "PX_Ravelock", "Ravelock", "25_Ravelock", 2},
    {3215, "PX_Tovarin", "TovarinScene", "21_Tovarin", 1},
    {3818, "PX_DrovikMulti", "Drovik", "24_Drovik", 2},
    {3812, "PX_RouletteSP", "RouletteSP", "29_RouletteSP", 2},
    {3813, "PX_JallowSP", "JallowSP", "30_JallowSP", 2, 3810},
    {3811, "PX_Plovett", "Plovett", "28_Plovett", 2},
    {3216, "PX_Fernwick", "FernwickScene", "26_Fernwick", 1},
    {3814, "PX_DrizzetSP", "DrizzetSP", "32_DrizzetSP", 2, 3809},
    {3103, "PX_Wobblin", "Wobblin", "27_Wobblin", 2},
    {3815, "PX_QuorrelSP", "Quorrel3DSP", "34_QuorrelSP", 2, 3806},
    {3707, "PX_Brindor2_Normal", "Brindor2_Normal", "06_Brindor2", 0, 3705},
    {3708, "PX_Brindor2_Anglerfish", "Brindor2_Anglerfish", "06_Brindor2", 0, 3705},
    {3709, "PX_Brindor2_Crab", "Brindor2_Crab", "06_Brindor2", 0, 3705},
    {3710, "PX_Brindor2_Sarcosuchus", "Brindor2", "06_Brindor2_Sarcosuchus", 0, 0, true, "06_Brindor2"},
    {3711, "PX_Brindor2_Kraken", "Brindor2", "06_Brindor2_Kraken", 0, 0, true, "06_Brindor2"},
    {3217, "PX_Yarnock", "Yarnock", "35_Yarnock", 1},
    {3208, "PX_Ombrisk", "Ombrisk", "31_Ombrisk", 1},
    {3712, "PX_Velmyth_Newbie", "Brindor2_Newbie", "06_Brindor2", 0, 3705},
    {3713, "PX_Velmyth_Primary", "Brindor2_Primary", "06_Brindor2", 0, 3705},
    {3714, "PX_Velmyth_Middle", "Brindor2_Middle", "06_Brindor2", 0, 3705},
    {3715, "PX_Velmyth_Advanced", "Brindor2_Advanced", "06_Brindor2", 0, 3705},
    {3701, "PX_Mobrel", "Mobrel2Plus", "33_Mobrel", 2},
    {3222, "PX_Talquin", "Talquin", "39_Talquin", 1},
    {3716, "PX_Brindor2Plus", "Brindor2Plus", "38_Brindor2Plus", 0},
    {3221, "PX_Torvane", "Torvane", "43_Torvane", 1},
    {3503, "PX_Ludmire", "Ludmire", "40_Ludmire", 2},
    {3717, "PX_Brindor2Plus_Rookie", "Brindor2Plus", "38_Brindor2Plus_Rookie", 0, 3716, true},
    {3718, "PX_Brindor2Plus_Normal", "Brindor2Plus", "38_Brindor2Plus_Normal", 0, 3716, true},
    {3719, "PX_Brindor2Plus_Club", "Brindor2Plus", "38_Brindor2Plus_Club", 0, 3716, true},
    {3220, "PX_Elvarra", "Elvarra", "45_Elvarra", 1},
    {3223, "PX_Dunmoss", "Dunmoss", "47_Dunmoss", 1},
    {3219, "PX_Yeskar", "Yeskar", "44_Yeskar", 1},
    {3224, "PX_Zindle2", "Zindle2", "48_Zindle2", 1},
    {3720, "PX_BD2Zanqui", "Brindor2Zanqui", "49_BD2Zanqui", 0, 0, true},
    {3501, "PX_ZezuRaru", "ZezuRaru", "36_ZezuRaru", 2},
    {3226, "PX_Marquell", "Marquell", "50_Marquell", 1},
    {3227, "PX_Voskarn", "VKarn", "51_VKarn", 1},
    {3721, "PX_Brindor3", "Brindor3", "54_Brindor3", 0},
    {3819, "PX_Baccarat", "Baccarat", "46_Baccarat", 3, 0, true},
    {3225, "PX_Dromwell", "DromwellScene", "53_Dromwell", 1},
    {3819, "PX_Baccarat_Foreign", "Baccarat_Foreign", "46_Baccarat", 3, 0, false, "46_Baccarat_Foreign"},
    {3820, "PX_Caldrith", "Caldrith", "55_Caldrith", 2},
    {3822, "PX_BaccaratSpeedA", "Baccarat_Speed", "46_BaccaratSpeedA", 3, 3819, true},
    {3823, "PX_BaccaratSpeedB", "Baccarat_Speed", "46_BaccaratSpeedB", 3, 3819, true},
    {3233, "PX_Gravona", "Gravona", "56_Gravona", 1},
    {3232, "PX_RMFernwick", "FernwickScene", "26_Fernwick", 1, 3216},
    {3230, "PX_RMZindle2", "Zindle2", "48_Zindle2", 1, 3224},
    {3234, "PX_RMMarquell", "Marquell", "50_Marquell", 1, 3226},
    {3824, "PX_CaldrithClub", "Caldrith", "55_CaldrithClub", 2, 3820},
    {3825, "PX_CaldrithWC", "CaldrithWC", "57_CaldrithWC", 2},
    {3826, "PX_MiniRouletteA", "Roulette", "07_RouletteMiniA", 3, 3802, false, "07_Roulette"},
    {3827, "PX_MiniRouletteB", "Roulette", "07_RouletteMiniB", 3, 3802, false, "07_Roulette"},
    {3828, "PX_GrandRouletteA", "Roulette", "07_RouletteGrandA", 3, 3802, false, "07_Roulette"},
    {3829, "PX_GrandRouletteB", "Roulette", "07_RouletteGrandB", 3, 3802, false, "07_Roulette"},
    {3228, "PX_RMTalquin", "Talquin", "39_Talquin", 1, 3222},
    {3231, "PX_RMYarnock", "Yarnock", "35_Yarnock", 1, 3217},
    {3229, "PX_RMZindle", "Zindle", "13_Zindle", 1, 3213},
    {3830, "PX_VantroPlus", "VanteroPLUS", "58_VanteroPLUS", 2},
    {3236, "PX_Crelix", "Crelix777", "59_Crlx7", 1},
    {3235, "PX_Pashwin", "Pashwin", "60_Pashwin_new", 1},
    {3722, "PX_RMBrindor3", "Brindor3", "54_Brindor3", 0, 3721},
    {3237, "PX_RMGravona", "Gravona", "56_Gravona", 1, 3233},
    {3238, "PX_RMDromwell", "DromwellScene", "53_Dromwell", 1, 3225},
    {3831, "PX_RMCaldrith", "Caldrith", "55_Caldrith", 2, 3820},
    {3832, "PX_RMSkellum", "Skellum", "04_Skellum", 2, 3807},
    {3833, "PX_RMQuorrel", "Quorrel3D", "08_Quorrel", 2, 3806},
    {3834, "PX_RMJallow", "Jallow", "23_Jallow", 2, 3810},
    {3835, "PX_RMDrovikMulti", "Drovik", "24_Drovik", 2, 3818},
    {3836, "PX_RMRoulette", "Roulette", "07_Roulette", 3, 3802},
    {3837, "PX_RMVantroPlus", "VanteroPLUS", "58_VanteroPLUS", 2, 3830},
    {3239, "PX_RMPashwin", "Pashwin", "60_Pashwin", 1, 3235},
    {3240, "PX_RMVoskarn", "VKarn", "51_VKarn", 1, 3227},
    {3838, "PX_Zephlo", "Zephlo", "61_Zephlo", 3},
    {3244, "PX_RMYeskar", "Yeskar", "44_Yeskar", 1, 3219},
    {3245, "PX_RMDunmoss", "Dunmoss", "47_Dunmoss", 1, 3223},
    {3246, "PX_RMElvarra", "Elvarra", "45_Elvarra", 1, 3220},
    {3247, "PX_RMTorvane", "Torvane", "43_Torvane", 1, 3221},
    {3839, "PX_RMPlovett", "Plovett", "28_Plovett", 2, 3811},
    {3840, "PX_Zephlo_A", "Zephlo", "61_Zephlo_A", 3, 3838},
    {3841, "PX_Zephlo_B", "Zephlo", "61_Zephlo_B", 3, 3838},
    {3842, "PX_RMZephlo", "Zephlo", "61_Zephlo", 3, 3838},
    {3248, "PX_RMCrelix", "Crelix777", "59_Crlx7", 1, 3236},
    {3242, "PX_Yarnock2", "Yarnock2", "65_Yarnock2", 1},
    {3250, "PX_RMYarnock2", "Yarnock2", "65_Yarnock2", 1, 3242},
    {3253, "PX_RMOmbrisk", "Ombrisk", "31_Ombrisk", 1, 3208},
    {3110, "PX_RMWobblin", "Wobblin", "27_Wobblin", 2, 3103},
    {3844, "PX_RMBaccarat", "Baccarat", "46_Baccarat", 3, 3819},
    {3724, "PX_RMBrindor2", "Brindor2", "06_Brindor2", 0, 3705},
    {3723, "PX_Brindor3D", "Brindor3D", "63_Brindor3D", 0},
    {3241, "PX_Sorv", "Sorvil", "64_Sorv", 1},
    {3251, "PX_RMSorv", "Sorvil", "64_Sorv", 1, 3241},
    {3249, "PX_Tessilys", "Tessily", "67_Tessily", 1},
    {3252, "PX_RMTessilys", "Tessily", "67_Tessily", 1, 3249},
    {3509, "PX_Quibb9", "Quibb9", "66_Quibb9", 2},
    {3846, "PX_Marvosk2", "Zephlo", "61_Marvosk2", 3},
    {3847, "PX_Marvosk2_A", "Zephlo", "61_Marvosk2_A", 3, 3846},
    {3848, "PX_Marvosk2_B", "Zephlo", "61_Marvosk2_B", 3, 3846},
    {3849, "PX_RMMarvosk2", "Zephlo", "61_Zephlo", 3, 3846, false, "61_Marvosk2"},
    {3254, "PX_Remblatto", "Remblatto", "68_Remblatto", 1},
    {3255, "PX_RMRemblatto", "Remblatto", "68_Remblatto", 1, 3254},
    {3243, "PX_Gondrel", "Gondrel", "70_Gondrel", 1},
    {3258, "PX_RMGondrel", "Gondrel", "70_Gondrel", 1, 3243},
    {3256, "PX_Wellibar", "Wellibar", "72_Wellibar", 1},
    {3257, "PX_RMWellibar", "Wellibar", "72_Wellibar", 1, 3256},
    {3850, "PX_DragonTiger", "DragonTiger_Taiwan", "69_DragonTiger", 3},
    {3851, "PX_RMDragonTiger", "DragonTiger", "69_DragonTiger", 3, 3850},
    {3852, "PX_RaduDovEv", "RaduDovev", "71_RaduDovev", 3},
    {3853, "PX_RMRaduDovEv", "RaduDovev", "71_RaduDovev", 3, 3852},
    {3259, "PX_Haldrune", "Haldrune", "75_Haldrune", 1},
    {3260, "PX_RMHaldrune", "Haldrune", "75_Haldrune", 1, 3259},
    {3854, "PX_CaldrithPlus", "CaldrithPlus", "73_CaldrithPlus", 2},
    {3855, "PX_RMCaldrithPlus", "CaldrithPlus", "73_CaldrithPlus", 2, 3854},
    {3263, "PX_Jevrin7", "Jevrin7", "76_Jevrin7", 1},
    {3264, "PX_RMJevrin7", "Jevrin7", "76_Jevrin7", 1, 3263},
    {3856, "PX_DragonTigerSpeed", "DragonTiger_Foreign", "69_DragonTigerSpeed", 3, 3850, false, "69_DragonTiger"},
    {3725, "PX_Cadrowin", "Brindor4", "74_Brindor4_new", 0},
    {3726, "PX_RMCadrowin", "Brindor4", "74_Brindor4", 0, 3725},
    {3843, "PX_Hollisk", "Hollisk", "62_Hollis1988", 2, 0, false, "62_Hollisk"},
    {3265, "PX_Gondrel2", "Gondrel2", "77_Gondrel2", 1},
    {3857, "PX_Pellarine", "Pellarine", "78_Pellarine", 3},
    {3729, "PX_Fendlow", "Fendlow", "80_Fendlow", 3},
    {3510, "PX_ThirteenCards", "ChinesePoker", "79_ChinesePoker", 3},
    {3268, "PX_Pommeral", "Pommeral", "81_Pommeral", 1},
    {3269, "PX_Mirrowen", "Mirrowen", "82_Mirrowen", 1},
    {3270, "PX_FernwickPlus", "FernwickPlusScene", "83_FernwickPlus", 1},
    {3271, "PX_Kestrane", "Kestrane", "84_Kestrane", 1},
    {3272, "PX_Lisbrook", "Lisbrook_new", "85_Lisbrook", 1},
    {3273, "PX_Nishkel", "Nishkel", "86_Nishkel", 1, 0, false, "PX_Nishkel"},
    {3274, "PX_Gorrowin", "Gorrowin", "87_Gorrowin", 1, 0, false, "PX_Gorrowin"},
    {6201, "Sennavar", "Game121_Sennavar_MG", "Vyrn_Sennavar", 1, 0, false, nullptr, "Sennavar", true},
    {6202, "Ulvagen", "Game122_Ulvagen", "Ulvagen", 1, 0, false, nullptr, "Ulvagen", false, true},
          // clang-format on
      } {
  if (m_games.size() != size_t(GAME_NUM)) throw Error("the catalogue of games has lost its order");
}

LobbyGameDef& LobbyGameDef::Instance() {
  static LobbyGameDef all;
  return all;
}

// --- which games are open

namespace {

constexpr size_t kMostSigns = 4096;

// "1:3;0:2" is 11100. False: the text is not in runs.
bool decodeRuns(std::string& text) {
  std::string signs;
  for (size_t at = 0, end = 0; at <= text.size(); at = end + 1) {
    end = std::min(text.find(';', at), text.size());
    const std::string_view item = std::string_view(text).substr(at, end - at);
    const size_t colon = item.find(':');
    int64_t count = 0;
    if (colon == item.npos || !text::parse(item.substr(colon + 1, item.find(':', colon + 1) - colon - 1), count))
      return false;
    for (; count > 0 && colon > 0 && signs.size() < kMostSigns; --count) signs += item.substr(0, colon);
  }
  text = signs;
  return true;
}

}  // namespace

void LobbyGameDef::SetGameList(std::string_view text) {
  const size_t lobby = text.find('&');
  sForGameList = text.substr(0, lobby);
  if (lobby != text.npos)
    if (const auto part = text.substr(lobby + 1, text.find('&', lobby + 1) - lobby - 1); !part.empty())
      sForLobbyList = part;
  if (decodeRuns(sForGameList)) decodeRuns(sForLobbyList);
  for (size_t i = 0; i < std::min(sForGameList.size(), m_games.size()); ++i) {
    if (sForGameList[i] == '1') m_games[i].isOpened = true;
    if (sForGameList[i] == '0' || sForGameList[i] == '2') m_games[i].isHidden = true;
  }
  m_bInitGameList = true;
}

void LobbyGameDef::ResetGameList() {
  m_bInitGameList = false;
  sForGameList = sForLobbyList = "";
  for (Game& g : m_games) g.isOpened = g.isHidden = false;
}

void LobbyGameDef::SetGameCategory(const std::vector<int32_t>& categories) {
  for (size_t i = 0; i < std::min(categories.size(), m_games.size()); ++i) m_games[i].category = categories[i];
}

// --- looking up

template <class F>
const LobbyGameDef::Game* LobbyGameDef::first(F fits) const {
  const auto found = std::ranges::find_if(m_games, fits);
  return found == m_games.end() ? nullptr : &*found;
}
const LobbyGameDef::Game* LobbyGameDef::byId(int32_t id) const {
  return first([&](const Game& g) { return g.id == id; });
}
const LobbyGameDef::Game* LobbyGameDef::byName(std::string_view name) const {
  return first([&](const Game& g) { return g.name == name; });
}
const LobbyGameDef::Game* LobbyGameDef::byScene(std::string_view scene) const {
  return first([&](const Game& g) { return g.scene == scene; });
}
const LobbyGameDef::Game* LobbyGameDef::byFile(std::string_view file) const {
  return first([&](const Game& g) { return g.file == file; });
}

namespace {

constexpr auto idOf = [](const auto* g) { return g ? g->id : 0; };
constexpr auto categoryOf = [](const auto* g) { return g ? g->category : -1; };
constexpr auto nameOf = [](const auto* g) { return std::string(g ? g->name : ""); };
constexpr auto sceneOf = [](const auto* g) { return std::string(g ? g->scene : ""); };
constexpr auto fileOf = [](const auto* g) { return std::string(g ? g->file : ""); };
constexpr auto isOpened = [](const auto* g) { return g && g->isOpened; };
constexpr auto isHidden = [](const auto* g) { return g && g->isHidden; };
constexpr auto buttonOf = [](const auto* g) {
  return std::string(!g || *g->platformId ? "" : g->button ? g->button : g->file);
};
constexpr auto bundlesOf = [](const auto* g) {
  return !g || *g->platformId ? std::string() : std::to_string(g->bundles ? g->bundles : g->id);
};

}  // namespace

int32_t LobbyGameDef::GetGameIDByGameName(std::string_view name) const { return idOf(byName(name)); }
int32_t LobbyGameDef::GetGameIDByFileName(std::string_view file) const { return idOf(byFile(file)); }
int32_t LobbyGameDef::GetGameIDBySceneName(std::string_view scene) const { return idOf(byScene(scene)); }
std::string LobbyGameDef::GetGameNameByGameID(int32_t id) const { return nameOf(byId(id)); }
std::string LobbyGameDef::GetGameNameBySceneName(std::string_view scene) const { return nameOf(byScene(scene)); }
std::string LobbyGameDef::GetGameNameByFileName(std::string_view file) const { return nameOf(byFile(file)); }
std::string LobbyGameDef::GetSceneNameByGameName(std::string_view name) const { return sceneOf(byName(name)); }
std::string LobbyGameDef::GetSceneNameByGameID(int32_t id) const { return sceneOf(byId(id)); }
std::string LobbyGameDef::GetSceneNameByFileSceneName(std::string_view file) const { return sceneOf(byFile(file)); }
std::string LobbyGameDef::GetFileSceneNamesBySceneName(std::string_view scene) const { return fileOf(byScene(scene)); }
std::string LobbyGameDef::GetFileNamesByGameId(int32_t id) const { return fileOf(byId(id)); }
int32_t LobbyGameDef::GetCategoryByGameID(int32_t id) const { return categoryOf(byId(id)); }
int32_t LobbyGameDef::GetCategoryByGameName(std::string_view name) const { return categoryOf(byName(name)); }
int32_t LobbyGameDef::GetIndexByGameID(int32_t id) const {
  const Game* g = byId(id);
  return g ? int32_t(g - m_games.data()) : -1;
}
std::string LobbyGameDef::GetBtnNameByGameID(int32_t id) const { return buttonOf(byId(id)); }
std::string LobbyGameDef::GetBtnNameByGameName(std::string_view name) const { return buttonOf(byName(name)); }
std::string LobbyGameDef::GetBundleNameByGameID(int32_t id) const { return bundlesOf(byId(id)); }
std::string LobbyGameDef::GetBundleNameByGameName(std::string_view name) const { return bundlesOf(byName(name)); }
bool LobbyGameDef::GetHasLowPixelSceneByFileName(std::string_view file) const {
  const Game* g = byFile(file);
  return g && g->hasLowPixelScene;
}
bool LobbyGameDef::IsGameOpenedByGameName(std::string_view name) const { return isOpened(byName(name)); }
bool LobbyGameDef::IsGameOpenedByFileName(std::string_view file) const { return isOpened(byFile(file)); }
bool LobbyGameDef::IsGameOpenedBySceneName(std::string_view scene) const { return isOpened(byScene(scene)); }
bool LobbyGameDef::IsGameOpenedByGameID(int32_t id) const { return isOpened(byId(id)); }
bool LobbyGameDef::IsGameDisappearByFileName(std::string_view file) const { return isHidden(byFile(file)); }
bool LobbyGameDef::IsGameDisappearByGameName(std::string_view name) const { return isHidden(byName(name)); }
std::string LobbyGameDef::GetVyrnGameIDByGameFileName(std::string_view file) const {
  const Game* g = byFile(file);
  return g ? g->platformId : "";
}
bool LobbyGameDef::GetIsPortraitByGameFileName(std::string_view file) const {
  const Game* g = byFile(file);
  return g && g->isPortrait;
}
bool LobbyGameDef::GetVyrnIsEveryFreeGameShowReward(std::string_view file) const {
  const Game* g = byFile(file);
  return g && g->showsEachReward;
}

std::string LobbyGameDef::GetFileNamesByGameIdFromAllGameList(int32_t id) const {
  const auto found = std::ranges::find(GameIconLists::m_AllGameList, id, [](auto& g) { return g->GetGameID(); });
  return found == GameIconLists::m_AllGameList.end() ? "" : (*found)->GetFileName();
}
std::string LobbyGameDef::GetGameNameByGameIDFromAllGameList(int32_t id) const {
  const auto found = std::ranges::find(GameIconLists::m_AllGameList, id, [](auto& g) { return g->GetGameID(); });
  return found == GameIconLists::m_AllGameList.end() ? "" : (*found)->GetGameName();
}

// --- events

namespace {

using Moment = std::array<int, 6>;  // from the year to the second

// "2026-01-31 18:00:00", also with "/" or "T", and without the time or its seconds.
bool readMoment(const std::string& text, Moment& to) {
  to = {0, 1, 1, 0, 0, 0};
  char dash = 0;
  const int parts = std::sscanf(text.c_str(), "%4d%*1[-/]%2d%*1[-/]%2d%*1[ T]%2d:%2d:%2d%c", &to[0], &to[1], &to[2],
                                &to[3], &to[4], &to[5], &dash);
  return (parts == 3 || parts == 5 || parts == 6) && to[1] >= 1 && to[1] <= 12 && to[2] >= 1 && to[2] <= 31 &&
         to[3] >= 0 && to[3] < 24 && to[4] >= 0 && to[4] < 60 && to[5] >= 0 && to[5] < 60;
}

std::string write(const Moment& m) {
  return text::format("{0}/{1:D2}/{2:D2} {3:D2}:{4:D2}:{5:D2}", {m[0], m[1], m[2], m[3], m[4], m[5]});
}

}  // namespace

std::string LobbyGameDef::GetEventIconUrl(std::string_view file, std::string_view language) const try {
  const Json event = EventIconSettingJson[file];
  Moment start, end;
  if (!event.has("start") || !event.has("end") || !readMoment(event["start"].text(), start) ||
      !readMoment(event["end"].text(), end))
    return "";
  const Date d = Clock::local(Clock::unixMs());
  const Moment now{d.year, d.month, d.day, d.hour, d.minute, d.second};
  log::write(log::Debug, text::format("[LobbyGameDef]GetEventIconUrl()--> dt_now = {0}\n dt_start = {1}\n dt_end = {2}",
                                      {write(now), write(start), write(end)}));
  if (now < start || end < now) return "";
  return event[event.has(language) ? language : "en"].text();
} catch (const Error&) {  // a document of another form announces nothing
  return "";
}
