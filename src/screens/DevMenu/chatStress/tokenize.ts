/** Words with the blanks behind them: joined again, they are the text. */
export const tokenize = (text: string): string[] => text.match(/\S+\s*/g) ?? [text];
