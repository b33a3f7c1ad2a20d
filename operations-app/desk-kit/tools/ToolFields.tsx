import { Button, type ButtonProps, Grid, Row, SendOnEnter, Stack, TextInput } from '@vemora/ui';
import { type ReactNode, useId } from 'react';
import { Outcome } from '../outcome/Outcome';
import { mayRun, type ToolAction, type ToolRow } from './tool';
import type { Tools } from './useTools';

interface Props extends ToolRow {
  of: Tools;
  /** The id of an `<Outcome>` that stands elsewhere, in place of the one behind the buttons. */
  told?: string;
  /** Further buttons. */
  beside?: ReactNode;
  /** Of the buttons; "sm" for many in a list. */
  size?: ButtonProps['size'];
}

type Line = [key: string, label: string | { long: string }][];

const isLong = (line: Line | undefined) => typeof line?.[0]?.[1] === 'object';

/** A long text has a line to itself. */
function inLines(fields: NonNullable<ToolRow['fields']>): Line[] {
  const lines: Line[] = [];
  for (const field of Object.entries(fields)) {
    const last = lines.at(-1);
    if (!last || isLong(last) || isLong([field])) lines.push([field]);
    else last.push(field);
  }
  return lines;
}

/**
 * Fields side by side with their buttons. Enter presses a button that is alone, or the first one where that
 * looks up what the only field names.
 */
export function ToolFields({ of: tools, fields = {}, actions, told, beside, size }: Props) {
  const { form, ids } = tools;
  const own = useId();
  const place = told ?? own;
  const held = (action: ToolAction) => {
    // Asked in any case, so that the form knows beforehand what the action rests on.
    const sent = form.sentBy(action);
    return tools.busy || !mayRun(action, form) || sent?.isSent;
  };
  const run = (action: ToolAction) => tools.run({ action, form, place });
  const fieldOf = (key: string) => {
    const field = form.field(key);
    const onChangeText = (text: string) => {
      // "Violation updated." would speak of what is typed since; a refusal stays.
      if (tools.outcome?.about === place && tools.outcome.tone === 'info') tools.clear();
      field.onChangeText?.(text);
    };
    return { ...field, onChangeText };
  };
  const [first, ...others] = actions;
  const looksUp = first?.method === 'GET';
  const isAlone = !others.length || (looksUp && Object.keys(fields).length === 1);
  const mayEnter = first && isAlone && !held(first);
  return (
    <SendOnEnter fromAny={looksUp} onSend={mayEnter ? () => run(first) : undefined}>
      {/* Beside words, the buttons go on in further lines instead of out of the card. */}
      <Stack gap={3} style={{ flexShrink: 1 }}>
        {inLines(fields).map((line) => (
          <Grid
            key={line[0]?.[0]}
            minColumnWidth={220}
            maxColumns={isLong(line) ? 1 : Math.min(4, Math.max(2, line.length))}
            style={{ alignItems: 'flex-end' }}
          >
            {line.map(([key, label]) => (
              <TextInput
                key={key}
                id={ids + key}
                label={typeof label === 'string' ? label : label.long}
                multiline={typeof label !== 'string'}
                {...fieldOf(key)}
              />
            ))}
          </Grid>
        ))}
        {(first || beside) && (
          <Row wrap gap={2}>
            {actions.map((action) => (
              <Button
                key={action.label}
                size={size}
                variant={action.variant ?? 'secondary'}
                disabled={held(action)}
                onPress={() => run(action)}
              >
                {action.label}
              </Button>
            ))}
            {beside}
            {!told && <Outcome of={tools} about={place} />}
          </Row>
        )}
      </Stack>
    </SendOnEnter>
  );
}
