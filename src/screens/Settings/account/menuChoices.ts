import type { MenuAction } from '@/platform/menu';

export type Choice<Id extends string = string> = { id: Id; title: string };

/** Android marks every choice as taken or not; elsewhere the taken one has a picture. */
export const menuChoiceActions = (
  choices: readonly Choice[],
  selected: string,
  platform: 'android' | 'ios',
): MenuAction[] =>
  choices.map((choice) => {
    const isSelected = choice.id === selected;
    if (platform === 'android') return { ...choice, state: isSelected ? 'on' : 'off' };
    return isSelected ? { ...choice, image: 'checkmark' } : choice;
  });
