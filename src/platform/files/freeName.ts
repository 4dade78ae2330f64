/** A name for a new file beside others: "Notes.pdf", then "Notes (1).pdf". */
export function freeName(name: string, isTaken: (name: string) => boolean): string {
  const dot = name.lastIndexOf('.');
  const end = dot > 0 ? dot : name.length;
  let free = name;
  for (let count = 1; isTaken(free); count += 1) {
    free = `${name.slice(0, end)} (${count})${name.slice(end)}`;
  }
  return free;
}
