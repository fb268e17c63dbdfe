/** @jest-environment node */
import { processes } from '@/definition/processes';
import { buildSettings } from '@/shell/buildSettings';
import { testClient, testCloud } from './testClients';
const { appId, projectId } = buildSettings;
const app = { appId, projectId };
test('all', async () => {
  const cloud = await testCloud();
  const { call } = await testClient(cloud, 'ana');
  const start = ({ id: appProcessId }: { id: string }, entryVars: object) =>
    call('executeAppProcess', { ...app, appProcessId, entryVars }).catch((e) => ({ failed: String(e) }));
  const out: unknown[] = [];
  const data = (p: string) => cloud.database.read(`projects/${projectId}/data/${p}`);
  out.push(['send', await start(processes.sendCodeFromCloud, { channel: 'sms', phone: '+525512345678' })]);
  out.push(['send bad', await start(processes.sendCodeFromCloud, { channel: 'sms', phone: 'x' })]);
  out.push(['check ok', await start(processes.checkCodeFromCloud, { phone: '+525512345678', code: '123456' })]);
  out.push(['check no', await start(processes.checkCodeFromCloud, { phone: '+525512345678', code: '0' })]);
  out.push(['check 400', await start(processes.checkCodeFromCloud, { phone: 'x', code: '0' })]);
  out.push(['test', await start(processes.testSendCode, { phone: '1', channel: 'sms' })]);
  out.push(['mail', await start(processes.sendEmailCode, { toEmail: 'a@b.mx', templateID: '7', subject: 'S', senderName: 'N', senderEmail: 's@x', toName: 'T' })]);
  out.push(data('verificacionEmail'));
  cloud.faults.order({ service: 'mailjet', answer: 500, times: 1 });
  out.push(['mail 500', await start(processes.sendEmailCode, { toEmail: 'a@b.mx', templateID: '7' })]);
  out.push(['no request', await start(processes.checkEmailCode, { code: '1', email: 'a@b.mx', databaseIdentifier: 'none' })]);
  out.push(['no id', await start(processes.checkEmailCode, { code: '1', email: 'a@b.mx' })]);
  out.push(['folio', await start(processes.sendClubFolio, { cardFormat: 'F', email: 'a@b.mx', folio: '77', name: 'Ana', senderName: 'V', templateID: '9' })]);
  cloud.faults.order({ service: 'mailjet', answer: 500, times: 1 });
  out.push(['folio 500', await start(processes.sendClubFolio, { cardFormat: 'F', email: 'a@b.mx', folio: '77' })]);
  out.push(['member', await start(processes.saveClubMember, { dataTarjetahabiente: { userID: 'ana', division: '7120', nombre: 'Ana' }, fechaaltat: 'x' })]);
  out.push(data('Tarjetahabientes'));
  cloud.faults.order({ service: 'club', answer: 500, times: 1 });
  out.push(['member 500', await start(processes.saveClubMember, { dataTarjetahabiente: { userID: 'ana', division: '7120' } })]);
  out.push(['member none', await start(processes.saveClubMember, {})]);
  out.push(['rows', await start(processes.createSheetRows, {})]);
  out.push(['featured', await start(processes.refreshFeaturedCategories, {})]);
  const log = cloud.log.entries.filter((e: any) => /mailjet|twilio|club|algolia/.test(JSON.stringify(e).slice(0, 80))).slice(0, 12);
  require('fs').writeFileSync('/tmp/cloud.json', out.map((o) => JSON.stringify(o)).join('\n') + '\n---\n' + log.map((o: any) => JSON.stringify(o).slice(0, 700)).join('\n'));
}, 120000);
