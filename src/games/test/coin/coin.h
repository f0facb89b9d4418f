#pragma once

// The smallest game, for the tests of all that lies round a game: lobby, features, session. It takes the place of
// Gravona in the catalogue, and its host that of Gravona's:
//
//   module(... TESTS coin backend_control)
//   backend::Control server{{.games = {"coin"}}};
//   coin::open();    // then the lobby's icon 56_Gravona leads to it
namespace coin {

void open();

}  // namespace coin
