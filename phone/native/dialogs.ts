import { ACTIONS, BUTTONS, Dialog, type DialogAnswer, type DialogOptions } from '../dialog';
import type { Area } from './area';

export const dialogs: Area = ({ state }) => ({
  turbo: {
    DialogManagerAndroid: {
      getConstants: () => ({ ...ACTIONS, ...BUTTONS }),
      showAlert: (options: DialogOptions, _onError: unknown, answer: DialogAnswer) => {
        state.dialog = new Dialog(options, answer);
      },
    },
  },
});
