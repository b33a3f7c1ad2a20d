import { Stack, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { isRecord } from './formatValue';
import { isSecretKey } from './sensitiveKeys';

interface Props {
  /** Anything that the service answered, or nothing. */
  value: unknown;
}

const MOST_ELEMENTS = 50;

/** Codes that open, claim or confirm something for whoever has them. */
const SECRET_CODE =
  /(^|_)(otp|(access|claim|collection|confirmation|delivery|gift|handover|login|pickup|redeem|redemption|release|security|unlock|verification|voucher)_?code)(_|$)/;

const isSecret = (key: string): boolean =>
  isSecretKey(key) || SECRET_CODE.test(key.replace(/([a-z])([A-Z])/g, '$1_$2').toLowerCase());

/**
 * Shows an answer as the service wrote it, for tools that must not hide or reword what they are told. For
 * a record that is read by people all day, use `KeyValueView`.
 */
export function Data({ value }: Props) {
  if (Array.isArray(value) && value.length) {
    const left = value.length - MOST_ELEMENTS;
    return (
      <View>
        {value.slice(0, MOST_ELEMENTS).map((element, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the elements have no identity but their place
          <View key={place} style={styles.nested}>
            <Data value={element} />
          </View>
        ))}
        {left > 0 && (
          <ThemedText variant="caption" tone="muted" style={styles.nested}>
            {`and ${left} more`}
          </ThemedText>
        )}
      </View>
    );
  }
  if (isRecord(value)) {
    return (
      <Stack gap={0} style={styles.record}>
        {Object.entries(value).map(([key, field]) => (
          <Entry
            key={key}
            label={key.replaceAll('_', ' ')}
            value={isSecret(key) ? '(hidden)' : field}
          />
        ))}
      </Stack>
    );
  }
  const nothing = value === null || value === undefined || Array.isArray(value);
  return (
    <ThemedText variant="caption" tone={nothing ? 'muted' : 'default'} selectable>
      {nothing ? 'none' : String(value)}
    </ThemedText>
  );
}

function Entry({ label, value }: Props & { label: string }) {
  if (typeof value !== 'object' || value === null) {
    return (
      <ThemedText variant="caption" selectable>{`${label}: ${String(value ?? null)}`}</ThemedText>
    );
  }
  return (
    <>
      <ThemedText variant="caption" style={styles.label}>
        {label}
      </ThemedText>
      <View style={styles.nested}>
        <Data value={value} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  record: { marginBottom: 4 },
  nested: { paddingLeft: 12 },
  label: { fontWeight: '600' },
});
