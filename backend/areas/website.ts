import type { Area } from '../world';

const pages: Record<string, { title: string; text: string }> = {
  '/en-us/faq/': {
    title: 'Frequently asked questions',
    text: 'How do I reach my coach? Open the coaching tab and choose an hour that suits you both.',
  },
  '/tr/sss/': {
    title: 'Sık sorulan sorular',
    text: 'Koçuma nasıl ulaşırım? Koçluk sekmesini açıp ikinize de uyan bir saat seç.',
  },
  '/terms-of-use/': { title: 'Terms of use', text: 'These are the terms under which you learn.' },
  '/tr/kullanim-kosullari/': {
    title: 'Kullanım koşulları',
    text: 'Birlikte çalışma kurallarımız.',
  },
  '/privacy-policy/': { title: 'Privacy policy', text: 'What we know of you, and why.' },
  '/tr/kvkk/': { title: 'KVKK aydınlatma metni', text: 'Hangi bilgileri neden sakladığımız.' },
  '/tr/iletisim-izinleri-yonetmeligi/': {
    title: 'İletişim izinleri',
    text: 'Sana ne zaman ve nasıl yazabileceğimiz.',
  },
};

const pageOf = ({ title, text }: { title: string; text: string }) => `<!doctype html>
<html lang="tr">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <body style="font: 18px/1.5 sans-serif; margin: 24px">
    <h1>${title}</h1>
    <p>${text}</p>
  </body>
</html>`;

/** The pages of the product's web site that the app shows. */
export const website: Area = (api) => {
  for (const [path, page] of Object.entries(pages)) api.get(path, (c) => c.html(pageOf(page)));
};
