/** The platform's modal window, as it is; its browser twin says what differs there. */
export { Modal, type ModalProps } from 'react-native';
