// How a table is written down: every row is checked against its form, and the table's keys become the type of its ids.
// Reading a table by an id from outside the code goes through lookup.ts.

/** `table<Row>()({ … })` keeps the keys as a union of ids and gives each row the whole form, optional fields included. */
export const table =
  <Row>() =>
  <Id extends string>(rows: Record<Id, Row>): Record<Id, Row> =>
    rows;
