import type { MouseEvent } from 'react';
import { type ModalProps, Modal as PlatformModal } from 'react-native';

export type { ModalProps };

const keepInside = (event: MouseEvent) => event.stopPropagation();

/**
 * The platform's modal window. In a browser the toolkit passes clicks on to whatever opened the window,
 * so that a dialog inside a pressable row would also press the row: they end here.
 */
export function Modal({ children, ...rest }: ModalProps) {
  return (
    <PlatformModal {...rest}>
      {/* biome-ignore lint/a11y: no control, it only ends what its contents didn't handle */}
      <div onClick={keepInside} style={{ display: 'contents' }}>
        {children}
      </div>
    </PlatformModal>
  );
}
