import { createContext, type ReactNode, useContext } from 'react';

const Send = createContext<(() => void) | undefined>(undefined);

interface Props {
  /** What the form's own button does; absent while that button is off. */
  onSend?: () => void;
  children: ReactNode;
}

/** Lets Enter in a one-line field do what the button of its form does; the focus stays in the field. */
export const SendOnEnter = ({ onSend, children }: Props) => (
  <Send.Provider value={onSend}>{children}</Send.Provider>
);

/** What a one-line field does with Enter, unless it has its own use for it. */
export function useSendOnEnter() {
  const send = useContext(Send);
  return (
    send && {
      onSubmitEditing: () => send(),
      submitBehavior: 'submit' as const,
      blurOnSubmit: false,
    }
  );
}
