/**
 * Starts the app. The phone wants its root registered before the first script has ended.
 * @param _flows where the steps of something begin that can't be taken up in the middle
 */
export const startApp = (load: () => void, _flows: string[]) => load();
