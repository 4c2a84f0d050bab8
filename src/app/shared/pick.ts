/** The record with these fields alone. */
export const pick = <T, Field extends keyof T>(record: T, fields: readonly Field[]): Pick<T, Field> =>
  Object.fromEntries(fields.map((field) => [field, record[field]])) as Pick<T, Field>;
