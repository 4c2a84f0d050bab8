// What the oldest phones lack of what the client and its libraries call. Newer ones keep their own.
// `tools/old-phones.mjs` holds the same names.

/** Angular looks at the page after each timer that it knows: this one is taken before. */
const startTimer = window.setTimeout;

function add(owner: object, members: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(members)) {
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
  }
}

/** Of records, lists and plain values: the client copies nothing else. */
function copy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copy) as T;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, copy(part)])) as T;
}

add(window, { structuredClone: copy });

add(Object, {
  hasOwn: (owner: object, name: PropertyKey) => Object.prototype.hasOwnProperty.call(owner, name),
});

add(AbortSignal, {
  timeout: (time: number) => {
    const controller = new AbortController();
    startTimer(() => controller.abort(new DOMException('signal timed out', 'TimeoutError')), time);
    return controller.signal;
  },
});

type Test = (value: unknown, index: number, list: unknown[]) => unknown;

const at = {
  at(this: ArrayLike<unknown>, index: number) {
    return this[index < 0 ? this.length + index : index];
  },
};
add(String.prototype, at);
add(Array.prototype, {
  ...at,
  findLastIndex(this: unknown[], test: Test) {
    let index = this.length;
    while (index-- && !test(this[index], index, this));
    return index;
  },
  findLast(this: unknown[], test: Test) {
    return this[this.findLastIndex(test)];
  },
  toSpliced(this: unknown[], ...change: [number, number, ...unknown[]]) {
    const list = [...this];
    list.splice(...change);
    return list;
  },
  with(this: unknown[], index: number, value: unknown) {
    const list = [...this];
    list[index < 0 ? this.length + index : index] = value;
    return list;
  },
});

export {};
