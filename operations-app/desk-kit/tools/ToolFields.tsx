import { Button, Grid, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type ReactNode, useEffect, useId } from 'react';
import { Outcome } from '../write/Outcome';
import { mayRun, requestOf, type ToolAction, type ToolRow } from './tool';
import type { Tools } from './useTools';

interface Props extends ToolRow {
  of: Tools;
  /** Further buttons. */
  beside?: ReactNode;
}

/** Fields side by side with their buttons. Enter presses a button that is alone. */
export function ToolFields({ of: tools, fields = {}, actions, beside }: Props) {
  const { form, ids, toldAt, tellAt } = tools;
  const place = useId();
  useEffect(
    () => () => tellAt((now) => (now === place ? undefined : now)), // `ToolOutcome` goes on telling it.
    [tellAt, place],
  );
  const held = (action: ToolAction) => tools.busy || !mayRun(action, form);
  const run = (action: ToolAction) => {
    tellAt(place);
    tools.run(requestOf(action, form));
  };
  const [only, ...others] = actions;
  const labelled = Object.entries(fields);
  return (
    <SendOnEnter onSend={only && !others.length && !held(only) ? () => run(only) : undefined}>
      <Stack gap={3}>
        {labelled.length > 0 && (
          <Grid
            minColumnWidth={220}
            maxColumns={Math.min(4, Math.max(2, labelled.length))}
            style={{ alignItems: 'flex-end' }}
          >
            {labelled.map(([key, label]) => (
              <TextInput
                key={key}
                id={ids + key}
                label={typeof label === 'string' ? label : label.long}
                multiline={typeof label !== 'string'}
                {...form.field(key)}
              />
            ))}
          </Grid>
        )}
        {(only || beside) && (
          <Row wrap gap={2}>
            {actions.map((action) => (
              <Button
                key={action.label}
                variant={action.variant ?? 'secondary'}
                disabled={held(action)}
                onPress={() => run(action)}
              >
                {action.label}
              </Button>
            ))}
            {beside}
          </Row>
        )}
        {toldAt === place && <Outcome of={tools} />}
      </Stack>
    </SendOnEnter>
  );
}

/** Says how the last request ended once its buttons have left the screen. */
export const ToolOutcome = ({ of: tools }: { of: Tools }) =>
  tools.toldAt ? null : <Outcome of={tools} />;
