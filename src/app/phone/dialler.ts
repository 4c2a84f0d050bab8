/** Hands a number to the phone's dialler. */
export function dial(phone: string): void {
  location.href = `tel:${phone}`;
}
