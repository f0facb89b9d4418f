#pragma once

#include <limits>

#include "net/transport/line.h"

// How long somebody waits for one thing that the servers owe him: an answer, the next round, a step on the way into a
// game. It is never over before the line has brought something else, and a long silence begins it anew: what then comes
// all at once takes its time. Once the thing is some seconds late the player reads "Waiting for the network", and may
// go home.
//
//   m_patience.await();                         // it was asked for
//   m_patience.stop();                          // it has come
//   if (m_patience.isOver()) link->joinAnew();  // in every frame: it is lost
class Patience {
 public:
  static constexpr double kAnswer = 15;                                      // seconds
  static constexpr double kNever = std::numeric_limits<double>::infinity();  // whether seconds or due

  explicit Patience(double quiet = Line::kSilence) : m_quiet(quiet) {}  // shorter where the servers talk much
  void await(double seconds = kAnswer, double dueAfter = 0);            // from now on; it is late once it was due
  void stop() { m_isOn = false; }
  bool isOver();     // true once
  bool asksAgain();  // after isOver(), in every frame too: now an unanswered request goes out again

  bool isOn() const { return m_isOn; }
  double waited() const { return m_waited; }  // since then, or since the last silence

 private:
  double m_quiet, m_seconds = 0, m_waited = 0, m_lateAt = 0, m_heldAt = 0;
  unsigned m_askedAgain = 0;
  bool m_isOn = false;
};
