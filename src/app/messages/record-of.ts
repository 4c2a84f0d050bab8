/** A record that comes as JSON text; nothing where the text holds none. */
export function recordOf<T extends object>(json: string | null | undefined): T | undefined {
  try {
    const record = JSON.parse(json || 'null');
    return record && typeof record === 'object' ? record : undefined;
  } catch {
    return undefined;
  }
}
