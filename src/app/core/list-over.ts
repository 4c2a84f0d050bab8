/**
 * A list over the codes of an enum, in the order in which it is written. The compiler names every code that is
 * forgotten; `undefined` leaves one out.
 */
export const listOver = <Name extends string, Code, Rows extends Record<Name, unknown>>(
  codes: Record<Name, Code>,
  rows: Rows,
): [code: Code, row: NonNullable<Rows[Name]>][] =>
  (Object.keys(rows) as Name[]).flatMap((name) => {
    const row = rows[name];
    return row ? [[codes[name], row]] : [];
  });
