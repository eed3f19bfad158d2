// Lists the members of a record once, for JSON, settings and tables. The stored names are those of the members.
//
//   struct CashSavegame {
//     double Cash = 0;
//     FIELDS(Cash)
//   };
//
// A record whose stored names differ from its members' writes the function Fields itself, with a line for each.
#pragma once

#define FIELDS(...) \
  static void Fields(auto& record, auto&& field) { FIELDS_TIMES_64(FIELDS_FIRST(__VA_ARGS__)) }

// A macro can't call itself. Instead each member leaves a call for the next one, and the text is expanded 64 times, for up to 64 members.
#define FIELDS_FIRST(member, ...) \
  field(#member, record.member);  \
  __VA_OPT__(FIELDS_REST FIELDS_LATER(__VA_ARGS__))
#define FIELDS_REST() FIELDS_FIRST
#define FIELDS_LATER ()
#define FIELDS_TIMES_64(...) FIELDS_TIMES_16(FIELDS_TIMES_16(FIELDS_TIMES_16(FIELDS_TIMES_16(__VA_ARGS__))))
#define FIELDS_TIMES_16(...) FIELDS_TIMES_4(FIELDS_TIMES_4(FIELDS_TIMES_4(FIELDS_TIMES_4(__VA_ARGS__))))
#define FIELDS_TIMES_4(...) FIELDS_ONCE(FIELDS_ONCE(FIELDS_ONCE(FIELDS_ONCE(__VA_ARGS__))))
#define FIELDS_ONCE(...) __VA_ARGS__
