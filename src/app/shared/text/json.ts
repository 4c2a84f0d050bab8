/** What a JSON text holds, such as one in a page's query. Nothing when it is missing or can't be read. */
export function readJson<T>(text: string | null | undefined): T | undefined {
  try {
    return JSON.parse(text || 'null') ?? undefined;
  } catch {
    return undefined;
  }
}
