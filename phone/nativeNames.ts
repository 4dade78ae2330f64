import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

type LinkedByExpo = { modules: { projects: { sourceDir: string }[] }[] };
type LinkedPackage = {
  sourceDir: string;
  /** A module written in C++ alone. */
  cxxModuleHeaderName: string | null;
};
type LinkedByReactNative = {
  reactNativePath: string;
  dependencies: Record<string, { platforms: { android?: LinkedPackage } }>;
};

/** What the native build will link, as it finds out itself. */
function linked<T>(command: string): T {
  const program = 'node_modules/.bin/expo-modules-autolinking';
  const answer = execFileSync(program, [command, '--platform', 'android', '--json'], {
    encoding: 'utf8',
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  return JSON.parse(answer);
}

const filesIn = (folder: string, pattern: RegExp) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(
      (path) => pattern.test(path) && !/(^|\/)(node_modules|build|lib|test|\..*)\//.test(path),
    )
    .map((path) => join(folder, path));

const readAll = (paths: string[]) => paths.map((path) => readFileSync(path, 'utf8')).join('\n');

/** As Kotlin and Java sources write down the name of a module. */
const NAMED =
  /(?:\bName\(|\b(?:\w*MODULE_)?NAME(?:: String)? = |\bmoduleName = |getName\(\)[^"}]{0,40})"(\w+)"/g;
/** Where the name stands in a script that describes the module for both sides. */
const DESCRIBED = /TurboModuleRegistry\s*\.get(?:Enforcing)?<\w+>\(\s*'(\w+)'/;

/** The modules of one package: those named in its sources, and those whose description these follow. */
function modulesOf(sources: string, packageFolder: string): string[] {
  const named = [...sources.matchAll(NAMED)].map(([, name]) => name);
  const followed = new Set(
    [...sources.matchAll(/\b(Native\w+?)(?:Spec\b|::kModuleName)/g)].map(([, name]) => name),
  );
  const described = filesIn(packageFolder, /(^|\/)Native\w+\.(js|tsx?)$/)
    .filter((path) => followed.has(basename(path).replace(/\.\w+$/, '')))
    .map((path) => DESCRIBED.exec(readFileSync(path, 'utf8'))?.[1]);
  return [...named, ...described].filter((name) => name !== undefined);
}

/** The names of all native modules that the built app will have. */
export function readNativeNames(): Set<string> {
  const byExpo = linked<LinkedByExpo>('resolve');
  const { reactNativePath, dependencies } = linked<LinkedByReactNative>('react-native-config');
  const packages = Object.values(dependencies).flatMap(({ platforms }) => platforms.android ?? []);
  const folders = new Set([
    ...byExpo.modules.flatMap(({ projects }) => projects.map(({ sourceDir }) => sourceDir)),
    ...packages.map(({ sourceDir }) => sourceDir),
  ]);
  const core = [
    ...filesIn(join(reactNativePath, 'ReactAndroid/src/main/java'), /\.(kt|java)$/),
    join(reactNativePath, 'ReactCommon/react/nativemodule/defaults/DefaultTurboModules.cpp'),
  ];
  return new Set([
    ...packages.flatMap(({ cxxModuleHeaderName }) => cxxModuleHeaderName ?? []),
    ...modulesOf(readAll(core), reactNativePath),
    ...[...folders].flatMap((folder) =>
      modulesOf(readAll(filesIn(folder, /\.(kt|java)$/)), dirname(folder)),
    ),
  ]);
}
