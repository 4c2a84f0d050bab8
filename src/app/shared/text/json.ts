/** What a JSON text holds, such as one in a page's query. Nothing when it is missing or can't be read. */
export function readJson<T>(text: string | null | undefined): T | undefined {
  try {
    return JSON.parse(text || 'null') ?? undefined;
  } catch {
    return undefined;
  }
}

/** A list that comes as such or as JSON text. Whatever else a service sends in its place stands for none. */
export function listOf<Row>(rows: readonly Row[] | string | null | undefined): Row[] {
  const list: unknown = typeof rows === 'string' ? readJson(rows) : rows;
  return Array.isArray(list) ? list : [];
}
