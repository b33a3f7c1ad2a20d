import { Button, Row, Stack, ThemedText, TOKENS, useTheme } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { countOf } from '../words';
import { formatValue, isRecord, labelOf, MOST_ITEMS, shownEntries } from './formatValue';
import { isSensitiveKey } from './sensitiveKeys';

interface Props {
  /** Any value; a record is shown as rows, everything else as one line. */
  data: unknown;
  /** Whether the raw record can be looked at. */
  technical?: boolean;
  testID?: string;
}

/** Shows a record whose fields nobody knew in advance. */
export function KeyValueView({ data, technical = true, testID }: Props) {
  return (
    <Stack gap={2} testID={testID}>
      {isRecord(data) ? <Rows record={data} depth={0} /> : <Value>{formatValue(data)}</Value>}
      {technical && data !== null && data !== undefined && <TechnicalDetail data={data} />}
    </Stack>
  );
}

/** Rows stand inside rows down to this depth, counted from 0; what lies deeper is one line. */
const DEEPEST = 3;

const Value = ({ children }: { children: string }) => (
  <ThemedText variant="bodySmall" selectable style={styles.value}>
    {children}
  </ThemedText>
);

const Muted = ({ children }: { children: string }) => (
  <ThemedText variant="bodySmall" tone="muted">
    {children}
  </ThemedText>
);

function Rows({ record, depth }: { record: Record<string, unknown>; depth: number }) {
  const entries = shownEntries(record);
  if (!entries.length) return <Muted>Nothing recorded.</Muted>;
  return (
    <Stack gap={2}>
      {entries.map(([key, value]) => (
        <Entry key={key} label={labelOf(key)} value={value} depth={depth} />
      ))}
    </Stack>
  );
}

interface EntryProps {
  label: string;
  value: unknown;
  depth: number;
}

function Entry({ label, value, depth }: EntryProps) {
  const unfolds = depth < DEEPEST;
  if (unfolds && isRecord(value)) {
    return (
      <Labelled label={label} below={<Rows record={value} depth={depth + 1} />}>
        {null}
      </Labelled>
    );
  }
  if (unfolds && Array.isArray(value) && value.some(isRecord)) {
    const count = countOf(value.length, 'item');
    return (
      <Labelled label={label} below={<Items list={value} depth={depth + 1} />}>
        <Muted>{count}</Muted>
      </Labelled>
    );
  }
  return (
    <Labelled label={label}>
      <Value>{formatValue(value)}</Value>
    </Labelled>
  );
}

interface LabelledProps {
  label: string;
  children: ReactNode;
  /** Indented behind a rule. */
  below?: ReactNode;
}

function Labelled({ label, children, below }: LabelledProps) {
  const { border } = useTheme();
  return (
    <View>
      <Row gap={2} align="flex-start">
        <ThemedText variant="bodySmall" tone="muted" style={styles.label}>
          {label}
        </ThemedText>
        {children}
      </Row>
      {below && <View style={[styles.below, { borderColor: border }]}>{below}</View>}
    </View>
  );
}

function Items({ list, depth }: { list: readonly unknown[]; depth: number }) {
  const left = list.length - MOST_ITEMS;
  return (
    <Stack gap={3}>
      {list.slice(0, MOST_ITEMS).map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the items have no identity but their place
        <View key={index}>
          {isRecord(item) ? (
            <Rows record={item} depth={depth} />
          ) : (
            <Value>{formatValue(item)}</Value>
          )}
        </View>
      ))}
      {left > 0 && <Muted>{`and ${left} more`}</Muted>}
    </Stack>
  );
}

const MOST_CHARACTERS = 4000;

const masked = (data: unknown): string =>
  JSON.stringify(data, (key, value) => (isSensitiveKey(key) ? '[hidden]' : (value ?? null)), 2);

function TechnicalDetail({ data }: { data: unknown }) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" size="sm" onPress={() => setOpen(!open)}>
        {open ? 'Hide technical detail' : 'Show technical detail'}
      </Button>
      {open && (
        <ThemedText variant="caption" selectable style={styles.technical}>
          {masked(data).slice(0, MOST_CHARACTERS)}
        </ThemedText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  label: { flexBasis: '35%', flexShrink: 0 },
  value: { flexShrink: 1, minWidth: 0 },
  below: { marginTop: 4, marginLeft: 4, paddingLeft: 12, borderLeftWidth: 1 },
  technical: { fontFamily: TOKENS.monoFamily },
});
