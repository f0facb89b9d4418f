#include "backend/climb/single_host.h"

namespace backend::drizzet_single {
namespace {

constexpr ::climb::ThemeInfo kTheme{.m_iMinBet = 50,
                                    .m_iMaxBet = 50000,
                                    .m_iMainMinBet = 50,
                                    .m_iMainMaxBet = 5000,
                                    .m_iBaccaratMinBet = 100,
                                    .m_iBaccaratMaxBet = 10000};

const bool isHosted = addGame(climb::singleRace({.name = "PX_DrizzetSP", .title = "Drizzet Solo"}, kTheme));

}  // namespace
}  // namespace backend::drizzet_single
