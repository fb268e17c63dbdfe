// Icon fonts cannot be loaded in tests: only a bundler can resolve their files.
jest.mock('expo-font', () => ({ isLoaded: () => true, loadAsync: async () => undefined }));
