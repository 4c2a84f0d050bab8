type Text = string | null | undefined;

/** The names, codes or stored paths that one text joins by commas. */
export const partsOf = (text: Text): string[] =>
  (text ?? '')
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);

/** A user's name, in the room that it has beside his picture. */
export const shortName = (name: Text): string => (name && name.length > 8 ? `${name.slice(0, 8)}...` : (name ?? ''));

/** A phone number that tells its owner, and nobody else, whose it is: "138****0001". */
export const maskedPhone = (phone: Text): string => (phone ?? '').replace(/^(.*\d{3})\d{4}(\d{4})$/, '$1****$2');

export const mobileNumber = /^1[3-9][0-9]{9}$/;

/** Every combination of one value from each list, its parts joined by two blanks. The first list varies slowest. */
export const doExchange = (lists: readonly (readonly unknown[])[]): unknown[] =>
  lists.length < 2
    ? [...(lists[0] ?? [])]
    : (lists.reduce((left, right) =>
        left.flatMap((first) => right.map((second) => `${first}  ${second}`)),
      ) as unknown[]);
