import { Logo, SideNav, ThemedText, TOKENS, tintChrome, useTheme } from '@vemora/ui';
import { View } from 'react-native';
import type { WorkforceProfile, WorkScope } from '../../api/workforceProfile';
import { useAuth } from '../../core/AuthProvider';
import type { RouteName } from '../../desk-kit/appStackParams';
import { useAppNavigation } from '../../desk-kit/navigation';
import { FloatingMessages } from '../../desk-kit/outcome/FloatingMessages';
import { joined } from '../../desk-kit/words';
import { visibleWorkspaces } from '../navigation/accessRules';
import { ChromeButton } from './ChromeButton';
import { SignOutButton } from './SignOutButton';

interface Props {
  /** The entry to mark as the current one. */
  activeKey: string | undefined;
  me: WorkforceProfile | undefined;
  onGo: (route: RouteName) => void;
  /** Given in the drawer, which can be closed. */
  onClose?: () => void;
}

const areaOf = (scope: WorkScope) => {
  if (scope.level === 'PLATFORM') return 'All countries';
  return scope.level === 'COUNTRY' ? scope.countryName : scope.cityName;
};

/** "Country ceo · Uganda": the title as plain words, then the work area. */
export function scopeText({ title, scope }: WorkforceProfile): string | undefined {
  if (!scope) return undefined;
  const words = title?.replaceAll('_', ' ').toLowerCase() ?? '';
  const job = words.slice(0, 1).toUpperCase() + words.slice(1);
  return joined(job, areaOf(scope));
}

/** What the sidebar and the menu drawer hold. */
export function NavContent({ activeKey, me, onGo, onClose }: Props) {
  const theme = useTheme();
  const { session } = useAuth();
  const { linkTo } = useAppNavigation();
  const onChrome = { color: theme.chromeText };
  const line = tintChrome(theme.chromeText, theme, 16);
  const entries = [
    { title: 'Home', route: 'Home' as const, icon: 'home' as const },
    ...visibleWorkspaces(me),
  ];
  const scope = me && scopeText(me);

  return (
    <View
      role="navigation"
      aria-label="Workspaces"
      style={{ flexGrow: 1, padding: TOKENS.space[4], gap: TOKENS.space[4] }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <Logo size="sm" product="Ops" />
        {onClose && <ChromeButton icon="close" label="Close menu" hideLabel onPress={onClose} />}
      </View>
      {me?.reconciliationNote ? (
        <ThemedText variant="caption" style={onChrome}>
          {me.reconciliationNote}
        </ThemedText>
      ) : null}
      <SideNav
        items={entries.map(({ title, route, icon }) => ({
          key: route,
          label: title,
          icon,
          active: route === activeKey,
          ...linkTo(route),
          onPress: () => onGo(route),
        }))}
      />
      <View style={{ flexGrow: 1 }} />
      {!onClose && <FloatingMessages />}
      {session && (
        <View
          style={{ borderTopWidth: 1, borderTopColor: line, paddingTop: TOKENS.space[3], gap: 2 }}
        >
          <ThemedText variant="label" numberOfLines={1} style={onChrome}>
            {me?.name || 'Signed in'}
          </ThemedText>
          {scope ? (
            <ThemedText variant="caption" numberOfLines={1} style={onChrome}>
              {scope}
            </ThemedText>
          ) : null}
          <ChromeButton
            icon="lock"
            label="Account Security"
            href={linkTo('PasswordSecurity').href}
            onPress={() => onGo('PasswordSecurity')}
          />
          <SignOutButton />
        </View>
      )}
    </View>
  );
}
