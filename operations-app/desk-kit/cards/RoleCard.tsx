import { useQuery } from '@tanstack/react-query';
import {
  Card,
  focusRing,
  type Interaction,
  Pressable,
  Row,
  Skeleton,
  Stack,
  ThemedText,
  useTheme,
} from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { RoleDescription } from '../../api/workforceProfile';
import { useAuth } from '../../core/AuthProvider';
import { joined, orDash } from '../words';
import { workforceMe } from '../workspaceAccess';

interface Props {
  /** The signed-in worker's own role where not given; null shows nothing. */
  role?: RoleDescription | null;
  testID?: string;
}

/** What the worker's job is, folded until it is read. */
export function RoleCard({ role, testID = 'role-card' }: Props) {
  if (role === undefined) return <OwnRoleCard testID={testID} />;
  return role && <RoleText role={role} testID={testID} />;
}

function OwnRoleCard({ testID }: { testID: string }) {
  const { session } = useAuth();
  const { data, isLoading } = useQuery({ ...workforceMe(session?.operatorId), retry: false });
  if (isLoading) return <Awaited />;
  return data?.role ? <RoleText role={data.role} testID={testID} /> : null;
}

/** The room of a folded card, so that nothing below it moves when it comes. */
const Awaited = () => (
  <Card padding="sm">
    <Row wrap lineGap={0}>
      <Skeleton width={200} height={22} />
      <Skeleton width={420} height={16} style={styles.caption} />
    </Row>
  </Card>
);

function RoleText({ role, testID }: { role: RoleDescription; testID: string }) {
  const { text } = useTheme();
  const [open, setOpen] = useState(false);
  const caption = joined(
    `Reports to ${orDash(role.reportsTo)}`,
    role.worksWith && `works closely with ${role.worksWith}`,
    open ? 'tap to fold' : 'tap to read',
  );
  return (
    <Card padding="sm" testID={testID}>
      <Stack gap={3}>
        <Pressable
          role="button"
          aria-expanded={open}
          onPress={() => setOpen(!open)}
          style={({ focused }: Interaction) => focused && focusRing(text)}
        >
          <Row wrap lineGap={0}>
            <ThemedText variant="subheading">{`Your role: ${role.title}`}</ThemedText>
            <ThemedText variant="caption" tone="muted" style={styles.caption}>
              {caption}
            </ThemedText>
          </Row>
        </Pressable>
        {open && <RoleDetails role={role} />}
      </Stack>
    </Card>
  );
}

const Heading = ({ children }: { children: string }) => (
  <ThemedText style={{ fontWeight: '700' }}>{children}</ThemedText>
);

const Bullets = ({ items }: { items: readonly string[] }) =>
  items.map((item) => <ThemedText key={item}>{`• ${item}`}</ThemedText>);

const RoleDetails = ({ role }: { role: RoleDescription }) => (
  <>
    <Heading>Purpose</Heading>
    <ThemedText>{role.purpose}</ThemedText>
    <Heading>Key responsibilities</Heading>
    {role.responsibilities.map(({ heading, items }) => (
      <Stack key={heading} gap={1}>
        <ThemedText variant="subheading">{heading}</ThemedText>
        <Bullets items={items} />
      </Stack>
    ))}
    <Heading>Authority and role boundaries</Heading>
    <Bullets items={role.boundaries.map(({ area, rule }) => `${area}: ${rule}`)} />
    <Heading>Performance expectations</Heading>
    <Bullets items={role.expectations} />
    <Heading>Key competencies</Heading>
    <ThemedText>{role.competencies.join(' · ')}</ThemedText>
  </>
);

const styles = StyleSheet.create({ caption: { flexShrink: 1 } });
