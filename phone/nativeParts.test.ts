import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';

import { Platform } from 'react-native';

import owners from './nativeOwners.json';

type Listed = Record<string, any>;

/** Lists the libraries with native code, with the same tool that the builds use. */
const list = (command: string, platform: string): Listed => {
  const tool = ['--eval', "require('expo/bin/autolinking')", 'expo-modules-autolinking'];
  const args = ['--no-warnings', ...tool, command, '--json', '--platform', platform];
  return JSON.parse(execFileSync(process.execPath, args, { encoding: 'utf8' }));
};
const reactNativeLibraries = (platform: string): Listed[] =>
  Object.values<Listed>(list('react-native-config', platform).dependencies).map(
    ({ platforms }) => platforms[platform],
  );

/**
 * Matches the `else` branch that podspecs contain for React Native 0.70 and older. The dependencies
 * in it are ignored, because the builds never install them.
 */
const OLD_BRANCH = /^( *)if .*install_modules_dependencies.*\n[^]*?\n\1(else\n[^]*?\n\1end)/gm;
const DEPENDENCY = /^[^#\n]*\bs+\.dependency\s*\(?\s*['"]([^'"/]+)/gm;

/** Finds all podspecs in a folder. Builds also use those that Expo's tool does not list. */
const specsIn = (folder: string) =>
  readdirSync(folder).flatMap((name) => (/\.podspec$/.test(name) ? join(folder, name) : []));

/** Returns the pods that the build downloads, because no installed package contains them. */
function findPods() {
  const specs: string[] = [
    ...reactNativeLibraries('ios').map(({ podspecPath }) => podspecPath),
    ...list('resolve', 'apple').modules.flatMap(({ pods }: Listed) =>
      pods.flatMap(({ podspecDir }: Listed) => specsIn(podspecDir)),
    ),
  ];
  const reactNative = readdirSync('node_modules/react-native', { recursive: true }).map(String);
  const installed = new Set([...specs, ...reactNative].map((path) => basename(path, '.podspec')));
  return specs
    .flatMap((path) => [
      ...readFileSync(path, 'utf8')
        .replaceAll('\r', '')
        .replace(OLD_BRANCH, (all, _, old: string) => all.replace(old, ''))
        .matchAll(DEPENDENCY),
    ])
    .flatMap(([, name = '']) => (installed.has(name) ? [] : [name]));
}

/**
 * Captures only the group of a dependency, such as "com.facebook.react" in
 * "com.facebook.react:react-native". That is enough, because a registry gives each group to a
 * single owner.
 */
const GRADLE_MODULE =
  /^\s*(?:implementation|api|compileOnly|kapt|ksp|annotationProcessor|classpath)\b.*?['"]([\w.-]+):/gm;

function findGradleModules() {
  const folders: string[] = [
    ...reactNativeLibraries('android').map(({ sourceDir }) => sourceDir),
    ...list('resolve', 'android').modules.flatMap(({ projects }: Listed) =>
      projects.map(({ sourceDir }: Listed) => sourceDir),
    ),
  ];
  return folders
    .flatMap((folder) => [
      ...readFileSync(join(folder, 'build.gradle'), 'utf8').matchAll(GRADLE_MODULE),
    ])
    .map(([, group = '']) => group);
}

/**
 * Anybody can claim an unused name in a public registry. So each dependency of the native builds is
 * checked once and then listed with its owner in `nativeOwners.json`.
 */
test('the native builds only download packages of known owners', () => {
  const [found, known] =
    Platform.OS === 'ios' ? [findPods(), owners.pods] : [findGradleModules(), owners.gradle];
  const isKnown = (name: string) =>
    Object.keys(known).some((start) => `${name}.`.startsWith(`${start}.`));
  expect(found.length).toBeGreaterThan(0);
  expect([...new Set(found)].filter((name) => !isKnown(name))).toEqual([]);
});
