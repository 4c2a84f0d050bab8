/** What a reply's `data` is. The client takes an answer of another kind for a failed one. */
export type Kind = 'list' | 'record' | 'maybe' | 'value' | 'nothing' | 'raw';

/** One call to the platform. What it sends and gives is there for the compiler alone. */
export interface Call<Given, Sent> {
  readonly kind: Kind;
  readonly types?: (sent: Sent) => Given;
}

type Nothing = Record<never, never>;

/** Rows. None of them may come as null. */
export const list = <Row, Sent extends object = Nothing>(): Call<Row[], Sent> => ({ kind: 'list' });

/** A record with something in it. */
export const record = <Given extends object, Sent extends object = Nothing>(): Call<Given, Sent> => ({
  kind: 'record',
});

/** A record that there may be none of: then nothing is known of its fields. */
export const maybe = <Given extends object, Sent extends object = Nothing>(): Call<Partial<Given>, Sent> => ({
  kind: 'maybe',
});

/** A text, a number or a flag. */
export const value = <Given, Sent extends object = Nothing>(): Call<Given, Sent> => ({ kind: 'value' });

/** Something is done, and whatever comes back says no more than that. */
export const nothing = <Sent extends object = Nothing>(): Call<unknown, Sent> => ({ kind: 'nothing' });

/** What comes back depends on what was sent: it is handed on as it came, for the caller to read. */
export const raw = <Sent extends object>(): Call<unknown, Sent> => ({ kind: 'raw' });

/**
 * Marks a call that creates, moves or deletes something, and would do harm a second time. Where it only sets a record to
 * the same once more it needs no mark.
 */
export const once = <C extends Call<unknown, never>>(call: C): C & Once => ({ ...call, isOnce: true });
export interface Once {
  readonly isOnce: true;
}

/** One page of a list, counted from 1. */
export interface Paged {
  pageNum: number;
  pageSize: number;
}

/** Numbers and flags that some of the platform's services send as texts. */
export type Code = number | string;
export type Flag = boolean | number | string;
