import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, parse } from 'node:path';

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

/** How the sources of a module for React Native write down its name, and those of one for Expo. */
const NAMED = {
  turbo: /(?:\b(?:\w*MODULE_)?NAME(?:: String)? = |getName\(\)[^"}]{0,40})"(\w+)"/g,
  expo: /\b(?:Name\(|moduleName = )"(\w+)"/g,
};
/** Mentions of a description that both sides share. */
const DESCRIPTION = /\b(Native\w+?)(?:Spec\b|::kModuleName)/g;
const DESCRIBED = /TurboModuleRegistry\s*\.get(?:Enforcing)?<\w+>\(\s*'(\w+)'/;

const allIn = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].flatMap(([, name]) => name ?? []);

/** The names that stand in the descriptions which a package's sources follow. */
function describedNames(sources: string, packageFolder: string): string[] {
  const followed = new Set(allIn(sources, DESCRIPTION));
  return filesIn(packageFolder, /(^|\/)Native\w+\.(js|tsx?)$/)
    .filter((path) => followed.has(parse(path).name))
    .flatMap((path) => DESCRIBED.exec(readFileSync(path, 'utf8'))?.[1] ?? []);
}

export type NativeNames = Record<keyof typeof NAMED, Set<string>>;

/** The names under which the built app will find its native modules. */
export function readNativeNames(): NativeNames {
  const byExpo = linked<LinkedByExpo>('resolve');
  const { reactNativePath, dependencies } = linked<LinkedByReactNative>('react-native-config');
  const packages = Object.values(dependencies).flatMap(({ platforms }) => platforms.android ?? []);
  const expoSources = byExpo.modules
    .flatMap(({ projects }) => projects)
    .map(({ sourceDir }) => readAll(filesIn(sourceDir, /\.kt$/)));
  const core = readAll([
    ...filesIn(join(reactNativePath, 'ReactAndroid/src/main/java'), /\.(kt|java)$/),
    join(reactNativePath, 'ReactCommon/react/nativemodule/defaults/DefaultTurboModules.cpp'),
  ]);
  const turboNames = packages.flatMap(({ sourceDir, cxxModuleHeaderName }) => {
    const sources = readAll(filesIn(sourceDir, /\.(kt|java)$/));
    const named = [...allIn(sources, NAMED.turbo), ...describedNames(sources, dirname(sourceDir))];
    return cxxModuleHeaderName ? [...named, cxxModuleHeaderName] : named;
  });
  return {
    turbo: new Set([
      ...allIn(core, NAMED.turbo),
      ...describedNames(core, reactNativePath),
      ...turboNames,
    ]),
    expo: new Set(expoSources.flatMap((sources) => allIn(sources, NAMED.expo))),
  };
}
