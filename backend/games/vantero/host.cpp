#include "backend/climb/single_host.h"

namespace backend::vantero {
namespace {

constexpr ::climb::ThemeInfo kTheme{.m_iMinBet = 10,
                                    .m_iMaxBet = 30000,
                                    .m_iMainMinBet = 10,
                                    .m_iMainMaxBet = 3000,
                                    .m_iBaccaratMinBet = 10,
                                    .m_iBaccaratMaxBet = 10000};

const bool isHosted = addGame(climb::singleRace({.name = "PX_VantroPlus", .title = "Vantero Plus"}, kTheme));

}  // namespace
}  // namespace backend::vantero
