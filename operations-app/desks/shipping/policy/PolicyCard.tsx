import { Card, Section, Stack, TextInput, type TextInputProps, ThemedText } from '@vemora/ui';
import type { RefObject } from 'react';
import type { TextInput as NativeTextInput } from 'react-native';
import { StateLine } from '../../../desk-kit/layout/StateLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { shippingPolicy } from '../queries';
import { effectiveWords, globalWords, ignoredWords, modeTone, pathWords } from './policyWords';

const ABOUT =
  'A policy is inherited down the catalogue (global, main category, subcategory, sub-subcategory); set only what differs. Restrictions only tighten further down unless you tick "relax". ORVEL resolves available estimates automatically; ordinary listings do not require manual measurements. Shipping restrictions and actual delivery capacity checks still apply.';

interface Props {
  categoryId: string;
  field: Pick<TextInputProps, 'value' | 'onChangeText'>;
  fieldRef: RefObject<NativeTextInput | null>;
}

/** The category that the whole panel is about, what each of its levels sets, and what that comes to. */
export function PolicyCard({ categoryId, field, fieldRef }: Props) {
  const policy = useRead(shippingPolicy(categoryId));
  return (
    <Card>
      <Section title="Category shipping policy" description={ABOUT}>
        <TextInput
          ref={fieldRef}
          label="Category id (blank = global policy)"
          autoCapitalize="none"
          autoCorrect={false}
          {...field}
        />
        <DeskRead of={policy} compact errorTitle="Could not load the policy.">
          {({ global, path, effective }) => (
            <Stack gap={2}>
              {global && <ThemedText variant="bodySmall">{globalWords(global)}</ThemedText>}
              {path.map((level) => (
                <ThemedText key={level.categoryId} variant="bodySmall">
                  {pathWords(level)}
                </ThemedText>
              ))}
              {effective && (
                <>
                  <StateLine state={effective.listingMode} tone={modeTone(effective.listingMode)}>
                    {effectiveWords(effective)}
                  </StateLine>
                  {ignoredWords(effective).map((line) => (
                    <ThemedText key={line} variant="bodySmall" tone="muted">
                      {line}
                    </ThemedText>
                  ))}
                </>
              )}
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
