import type { CameraNotices } from '@/components/atoms/ControlCamera/types';

export const cameraNotices: CameraNotices = {
  'not-determined': '', // the system is asking for permission
  denied: 'Activa la cámara en los ajustes y vuelve a entrar aquí',
  missing: 'Este dispositivo no tiene cámara',
  lost: 'Esperando a la cámara…',
  failed: 'No pudimos abrir la cámara',
};
