import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { relative, resolve } from 'node:path';

const APP = resolve('operations-app');
/** Within the application, where the bundler finds it; git doesn't keep it. */
const FOLDER = resolve(APP, '.cache');

/** Writes an entry beside the application's own, in which one component stands in for every screen. */
export function panelEntry(panel: string, props = '') {
  const [file = '', name = ''] = panel.split('#');
  const source = [resolve(file), resolve(APP, file)].find(existsSync);
  if (!source || !name) throw new Error(`--panel needs "file#Export", not "${panel}".`);
  const entry = resolve(FOLDER, `panel-${process.pid}.tsx`);
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(
    entry,
    `import { registerRootComponent } from 'expo';
import { ${name} as Panel } from './${relative(FOLDER, source).replace(/\.tsx?$/, '')}';
import { ROUTES } from '../shell/navigation/routes';
import { Root } from '../shell/Root';

const Screen = () => <Panel ${props} />;
for (const route of Object.values(ROUTES)) route.screen = Screen;
registerRootComponent(Root);
`,
  );
  return {
    /** The name under which the bundler offers it. */
    bundle: `/${relative('.', entry).replace(/\.tsx$/, '')}.bundle`,
    remove: () => rmSync(entry, { force: true }),
  };
}
