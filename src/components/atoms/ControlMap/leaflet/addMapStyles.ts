/**
 * The rules that Leaflet needs to lay out its panes, and the style of our callouts. Leaflet's own
 * style sheet would be loaded with the app's first page, long before anyone opens a map.
 */
const rules = `
.leaflet-container { overflow: hidden; -webkit-tap-highlight-color: transparent; }
.leaflet-pane, .leaflet-layer, .leaflet-tile, .leaflet-tile-container, .leaflet-marker-icon,
.leaflet-pane > svg { position: absolute; left: 0; top: 0; }
.leaflet-pane { z-index: 400; }
.leaflet-tile-pane { z-index: 200; }
.leaflet-marker-pane { z-index: 600; }
.leaflet-popup-pane { z-index: 700; }
.leaflet-tile { visibility: hidden; }
.leaflet-tile-loaded { visibility: inherit; }
.leaflet-tile, .leaflet-marker-icon { user-select: none; -webkit-user-drag: none; }
.leaflet-tile-container, .leaflet-marker-icon, .leaflet-pane > svg path { pointer-events: none; }
.leaflet-marker-icon.leaflet-interactive, .leaflet-pane > svg path.leaflet-interactive {
  pointer-events: auto; cursor: pointer;
}
.leaflet-grab { cursor: grab; }
.leaflet-touch-zoom { touch-action: pan-x pan-y; }
.leaflet-touch-drag { touch-action: pinch-zoom; }
.leaflet-touch-drag.leaflet-touch-zoom { touch-action: none; }
.leaflet-zoom-animated { transform-origin: 0 0; }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1); }
.leaflet-zoom-anim .leaflet-tile, .leaflet-pan-anim .leaflet-tile { transition: none; }
.leaflet-popup { position: absolute; margin-bottom: 8px; text-align: center; }
.leaflet-popup-content-wrapper {
  padding: 8px 14px; border-radius: 12px; background: white; color: #1d2421;
  box-shadow: 0 2px 10px rgba(29, 36, 33, 0.18);
}
.leaflet-popup-tip-container { display: none; }
.leaflet-bottom { position: absolute; right: 0; bottom: 0; z-index: 1000; }
.leaflet-top { display: none; }
.leaflet-control-attribution { padding: 0 5px; background: rgba(255, 255, 255, 0.8); font-size: 11px; }
`;

export function addMapStyles() {
  const sheet = document.createElement('style');
  sheet.textContent = rules;
  document.head.append(sheet);
}
