import {
  createContext,
  type ReactNode,
  type RefObject,
  useContext,
  useLayoutEffect,
  useState,
} from 'react';
import { Platform } from 'react-native';

/** Something that a form asks for. Only a browser's can be selected. */
type Input = RefObject<{
  focus?: () => void;
  blur?: () => void;
  select?: () => void;
  type?: string;
} | null>;

/** Each with whether Enter leads there. It leads to no choice: the next Enter would press that. */
type Inputs = Map<Input, boolean>;

const Send = createContext<(() => void) | undefined>(undefined);
const FormInputs = createContext<Inputs | undefined>(undefined);

interface Props {
  /** What the form's own button does; absent while that button is off. */
  onSend?: () => void;
  /** For what runs from any of its fields: a search, or entries in a row of which only one field changes. */
  fromAny?: boolean;
  children: ReactNode;
}

/**
 * Lets Enter in the last field of a form do what the form's button does; the focus stays there. From the others it
 * leads on to the next one: what goes out would lack what is still to be typed or chosen.
 */
export function SendOnEnter({ onSend, fromAny = false, children }: Props) {
  const [inputs] = useState<Inputs>(() => new Map());
  return (
    <FormInputs value={fromAny ? undefined : inputs}>
      <Send value={onSend}>{children}</Send>
    </FormInputs>
  );
}

/** Tells the form around it, if there is one, what it asks for here: nothing while that is locked. */
export function useFormInput(input: Input | undefined, leadsThere: boolean): Inputs | undefined {
  const inputs = useContext(FormInputs);
  useLayoutEffect(() => {
    if (!inputs || !input) return;
    inputs.set(input, leadsThere);
    return () => {
      inputs.delete(input);
    };
  }, [inputs, input, leadsThere]);
  return inputs;
}

const FOLLOWING = 4;

const isBefore = ({ current: one }: Input, { current: other }: Input): boolean =>
  Boolean(one && other && (one as Node).compareDocumentPosition(other as Node) & FOLLOWING);

/** By their places: one that came later may stand before others. */
const nextAfter = (field: Input, inputs: Inputs): Input | undefined =>
  [...inputs.keys()]
    .filter((input) => isBefore(field, input))
    .sort((one, other) => (isBefore(one, other) ? -1 : 1))[0];

/** What a one-line field does with Enter, unless it has its own use for it. */
export function useSendOnEnter(field: Input | undefined) {
  const send = useContext(Send);
  const inputs = useFormInput(field, true);
  if (!field || (!send && !inputs)) return;
  return {
    onSubmitEditing: () => {
      const next = inputs && nextAfter(field, inputs);
      if (next && inputs.get(next)) {
        next.current?.focus?.();
        // As after the tab key: 12 and 30 would be 1230.
        if (next.current?.type !== 'textarea') next.current?.select?.();
      } else if (!next && send) send();
      // A phone's keyboard would cover what is to be chosen next.
      else if (Platform.OS !== 'web') field.current?.blur?.();
    },
    submitBehavior: 'submit' as const,
  };
}
