#pragma once

// What the line to the servers brings. On a phone that is nothing for a while, and then everything at once. So an
// answer is lost when it doesn't come while other things do: whoever waits for one has a Patience.
struct Line {
  static constexpr double kSilence = 25;          // seconds; the servers send something every 20
  static bool isSilent(double quiet = kSilence);  // nothing has come for so long
  static void miss();                             // in every frame in which somebody has waited for some seconds
  static bool isMissed();                         // somebody does: the player is told
  static void heard();                            // something has come

  // A connection may be dead though there is a network, as when a phone goes from Wi-Fi to mobile data; and after a
  // long silence TCP tries an old one ever more seldom. So whoever has heard nothing for so long, though he has asked,
  // lets GameApp look whether the servers can be reached anew, and gives up if they can while he still hears nothing.
  static constexpr double kDoubt = 22;
  static bool watch(double heardAt);  // in every frame; true: it is dead. By real time, as the phone may be put aside
  static bool isQuiet();              // one of them will soon be in doubt: the session asks the servers something
  static bool isDoubted();
  static void reached();    // by a new connection
  static bool isReached();  // just now
};
