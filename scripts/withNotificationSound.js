const { copyFileSync, mkdirSync } = require('node:fs');
const { basename, join } = require('node:path');

const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const SOUND = 'src/assets/sounds/custom.mp3';

const onAndroid = (config) =>
  withDangerousMod(config, [
    'android',
    (changed) => {
      const { projectRoot, platformProjectRoot } = changed.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/res/raw');
      mkdirSync(folder, { recursive: true });
      copyFileSync(join(projectRoot, SOUND), join(folder, basename(SOUND)));
      return changed;
    },
  ]);

const onIphones = (config) =>
  withXcodeProject(config, (changed) => {
    const { projectName, projectRoot, platformProjectRoot } = changed.modRequest;
    const filepath = join(projectName, basename(SOUND));
    copyFileSync(join(projectRoot, SOUND), join(platformProjectRoot, filepath));
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      ...{ filepath, groupName: projectName, isBuildFile: true },
      project: changed.modResults,
    });
    return changed;
  });

/** Expo plugin that copies the notification sound to where Android and iOS look for it. */
module.exports = (config) => onIphones(onAndroid(config));
