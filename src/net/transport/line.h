#pragma once

// What the line to the servers brings. On a phone that is nothing for a while, and then everything at once. So an
// answer is lost when it doesn't come while other things do: whoever waits for one counts dt() for his patience.
struct Line {
  static constexpr double kSilence = 25;     // seconds; the servers send something every 20
  static float dt(double quiet = kSilence);  // Clock::dt(), or 0 once nothing has come for so long
  static void awaited();                     // in every frame in which a game waits for an answer
  static bool isMissed();                    // it has waited for some seconds, and nothing at all has come
  static void heard();                       // something has
};
