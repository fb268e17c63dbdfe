import type { Page } from 'playwright-core';

import { memberPath, tap, type Shop } from './shopper';

export interface Member {
  name: string;
  phone?: string;
  email: string;
  customData: Record<string, unknown>;
}
export const membersOf = ({ cloud }: Shop) =>
  Object.values(
    cloud.database.read(memberPath('').slice(0, -1)) as unknown as Record<string, Member>,
  );
export const memberOf = (shop: Shop, email: string) =>
  membersOf(shop).find((member) => member.email === email);

export const type = (page: Page, hint: string, text: string) =>
  page.getByPlaceholder(hint, { exact: true }).last().fill(text);

export const typeCode = async (page: Page, code: string) => {
  await page.locator('input[maxlength="6"]').last().fill(code);
  await tap(page, 'Confirmar');
};

/** Fills in the sign-up form, from the welcome page to the page that asks for the SMS code. */
export async function fillSignUp(page: Page, email: string, phone = '+52 5512345678') {
  await tap(page, 'Crear cuenta');
  await type(page, 'Nombre completo', 'Eva Mora Ruiz');
  await type(page, 'Teléfono', phone);
  await type(page, 'Correo', email);
  await type(page, 'Contraseña, 8 o más', 'secreta88');
  await tap(page, 'Continuar');
}
