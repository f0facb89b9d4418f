#pragma once

#include <cstdint>
#include <string>

// Times as the operator's servers write them. All are seconds since 1970 on the clock in question, without a zone.

int64_t utcNow();
int64_t operatorNow();  // UTC and the hours that the version list adds

// "2026-01-31 18:00:00", also with "/" or "T", and without the time or its seconds. Throws at anything else.
int64_t readTime(const std::string&);

std::string operatorDate(int64_t utc);         // "2026/01/31"
std::string operatorDateAndTime(int64_t utc);  // "2026/01/31 18:00"
std::string operatorTime(int64_t utc);         // "18:00:05"
std::string operatorMoment(int64_t utc);       // "2026/01/31 18:00:05"

std::string clockText(double secs);  // a span as "01:30:00"; the hours may be more than 24
