#pragma once

// What the line to the servers brings. On a phone that is nothing for a while, and then everything at once. So an
// answer is lost when it doesn't come while other things do: whoever waits for one has a Patience.
struct Line {
  static constexpr double kSilence = 25;          // seconds; the servers send something every 20
  static bool isSilent(double quiet = kSilence);  // nothing has come for so long
  static void miss();                             // in every frame in which somebody has waited for some seconds
  static bool isMissed();                         // somebody does: the player is told
  static void heard();                            // something has come
};
