export type OptionValue = string | number;

/** Whether a held value stands for an option. Back ends and forms hold the same choice as a number or as its text. */
export const sameOption = (held: OptionValue | null | undefined, option: OptionValue): boolean =>
  held !== null && held !== undefined && String(held) === String(option);
