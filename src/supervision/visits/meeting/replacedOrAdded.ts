/** A changed answer keeps its place, and a new one goes to the end. */
export const replacedOrAdded = <Item>(items: Item[], isOld: (item: Item) => boolean, next: Item): Item[] =>
  items.some(isOld) ? items.map(item => (isOld(item) ? next : item)) : [...items, next];
