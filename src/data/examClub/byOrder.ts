/** In the order that the server has given them; it doesn't always send them so. */
export const byOrder = <Ordered extends { order: number }>(list: readonly Ordered[]): Ordered[] =>
  [...list].sort((a, b) => a.order - b.order);
