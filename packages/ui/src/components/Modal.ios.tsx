import { type ModalProps, Modal as PlatformModal } from 'react-native';

export type { ModalProps };

/**
 * Never fades: while one window does, iOS shows no other. And it goes rather than hide: of two that hide together the
 * lower one would stay, unseen, over everything.
 */
export const Modal = ({ visible = true, ...props }: ModalProps) =>
  visible && (
    <PlatformModal
      {...props}
      animationType="none"
      // Otherwise an iPhone that is held sideways turns back for each window.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
    />
  );
