import type { ReactNode } from 'react';
import { ThemedText } from '../../components/Text';
import { TextInput, type TextInputProps } from '../../components/TextInput';
import { OutcomeAlert } from './OutcomeAlert';
import { PanelRow } from './PanelBox';
import type { Panel } from './panels';
import type { RowProps } from './Row';
import type { Outcome } from './useChange';

interface Props extends Pick<RowProps, 'icon' | 'title' | 'subtitle' | 'trailing'> {
  panel: Panel;
  /** What happens with a contact that is typed here. */
  explanation: string;
  field: TextInputProps;
  outcome: Outcome | undefined;
  /** The buttons, and the entry of the code. */
  children: ReactNode;
}

/** A way to reach the person, with the panel that changes it. */
export const ContactRow = ({ explanation, field, outcome, children, ...row }: Props) => (
  <PanelRow {...row}>
    <ThemedText variant="bodySmall">{explanation}</ThemedText>
    <TextInput autoCapitalize="none" autoCorrect={false} {...field} />
    {children}
    <OutcomeAlert outcome={outcome} />
  </PanelRow>
);
