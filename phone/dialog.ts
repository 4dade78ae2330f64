export const ACTIONS = { buttonClicked: 'buttonClicked', dismissed: 'dismissed' };
export const BUTTONS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };

export type DialogOptions = { title?: string; message?: string; cancelable?: boolean } & Partial<
  Record<keyof typeof BUTTONS, string>
>;
export type DialogAnswer = (action: string, button?: number) => void;

/** The system's own dialog, which lies above everything of the app's. */
export class Dialog {
  constructor(
    private readonly options: DialogOptions,
    private readonly answer: DialogAnswer,
  ) {}

  describe(): string {
    return Object.values(this.options)
      .filter((value) => typeof value === 'string')
      .join(' / ');
  }

  private buttonNamed(text: string): number | undefined {
    return Object.entries(BUTTONS).find(
      ([name]) => this.options[name as keyof typeof BUTTONS] === text,
    )?.[1];
  }

  has(text: string): boolean {
    return this.buttonNamed(text) !== undefined;
  }

  press(text: string): void {
    this.answer(ACTIONS.buttonClicked, this.buttonNamed(text));
  }

  /** @returns whether the back key may close it */
  dismiss(): boolean {
    if (this.options.cancelable) this.answer(ACTIONS.dismissed);
    return Boolean(this.options.cancelable);
  }
}
