/** The letters of the choices, which count from 1. */
export const TEST_CHOICE_KEYS = ['A', 'B', 'C', 'D', 'E'] as const;

export const choiceKeyOf = (choice: number | null | undefined): string | undefined =>
  choice ? TEST_CHOICE_KEYS[choice - 1] : undefined;
