import { type ModalProps, Modal as PhoneModal } from 'react-native';

/** Unless told otherwise, a dialog turns the screen upright. */
export const Modal = (props: ModalProps) => (
  <PhoneModal
    supportedOrientations={['portrait', 'landscape-left', 'landscape-right']}
    {...props}
  />
);
