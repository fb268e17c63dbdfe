/**
 * Only Android uses jail-monkey. Its iOS pod needs `React-Codegen`, which React Native no longer
 * provides: CocoaPods would install a stranger's pod of that name.
 */
module.exports = { dependencies: { 'jail-monkey': { platforms: { ios: null } } } };
