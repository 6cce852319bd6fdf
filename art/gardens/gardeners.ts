/*
 * Holds what the gardeners say in seven languages and brings it into the shape that goes into the
 * game's file. The table is written with words, which turns short lists of sentences into named
 * texts. These stay split in two, the texts for any garden and the few that differ at home, until
 * conversationsOf joins them. There the home texts are laid over the general ones, so that both
 * halves of the result are complete and the reader of the file needs no fallback of its own.
 */
import type { CharacterConversation, GardenerTexts } from '../../src/content/ContentTypes';

/**
 * The texts are kept in a record over this type, so a language added here won't compile until both
 * gardeners speak it. The two kinds of Portuguese are separate entries, and neither falls back on
 * the other.
 */
type Language = 'en' | 'de' | 'es' | 'fr' | 'pt' | 'pt-br' | 'zh';

/** What a gardener says everywhere, and what sounds different where they live. */
interface Words {
  /**
   * Must be complete, because it also fills whatever the home texts leave open.
   */
  everywhere: GardenerTexts;
  /**
   * Only the differences. A text left out here comes from the general ones, as quantityIncreased
   * does for both gardeners. Leave such a key out instead of setting it to undefined: the spread
   * in conversationsOf would copy the undefined over the good text.
   */
  atHome: Partial<GardenerTexts>;
}

/**
 * Apart from the texts, the fields here go into the game's file unchanged and under the same
 * names, since conversationsOf takes out says and passes on the rest. A field added or renamed
 * here therefore changes that file.
 */
interface Gardener {
  name: string;
  /** Of the figure. */
  key: string;
  /**
   * Counted from zero. The home texts are written for this very garden: Violet at 0 speaks of the
   * player's first garden, Florian at 1 of the grandmother's. Give a gardener another number and
   * the words have to change too.
   */
  homeGardenId: number;
  /**
   * By language; the codes become the keys of conversations in the result.
   */
  says: Record<Language, Words>;
}

/**
 * The sentences are told apart by position alone. In the first list come the greeting, the news of
 * more room, the praise for a full garden and then three ways to ask about digging up a flower; in
 * the second, the greeting and the praise at home. The tuple types catch a missing or an extra
 * sentence but not two that are swapped, as all are strings. For Violet in English, 'Do you want
 * to unplant' becomes unplantFlower_variation1 and 'Are you sure you want to dig up' becomes
 * unplantFlower_variation3.
 */
const words = (
  [introduction, quantityIncreased, completelyPlanted, ...unplant]: [string, string, string, string, string, string],
  [atHome, completedAtHome]: [introduction: string, completelyPlanted: string],
): Words => ({
  everywhere: {
    ...{ introduction, quantityIncreased, completelyPlanted },
    unplantFlower_variation1: unplant[0]!,
    unplantFlower_variation2: unplant[1]!,
    unplantFlower_variation3: unplant[2]!,
  },
  atHome: { introduction: atHome, completelyPlanted: completedAtHome },
});

export const gardeners: Gardener[] = [
  {
    name: 'Violet',
    key: 'gardener4',
    homeGardenId: 0,
    says: {
      en: words(
        [
          "I'm Violet! I talk to flowers. The polite ones answer.",
          'There is room for more flowers now. They promised to share.',
          'Congratulations! You have planted the garden completely!',
          'Do you want to unplant',
          'Shall we say goodbye to',
          'Are you sure you want to dig up',
        ],
        [
          "Welcome home! I'm Violet, and the hedgehog by the gate is Henry.",
          'Congratulations! You have planted your first garden completely!',
        ],
      ),
      de: words(
        [
          'Ich bin Violet! Ich rede mit Blumen. Die höflichen antworten.',
          'Jetzt ist Platz für mehr Blumen. Sie haben versprochen zu teilen.',
          'Glückwunsch! In diesem Garten blüht jeder einzelne Topf!',
          'Möchtest du ausgraben:',
          'Sagen wir Lebewohl zu',
          'Willst du wirklich ausgraben:',
        ],
        [
          'Willkommen zu Hause! Ich bin Violet, und der Igel am Tor heißt Henry.',
          'Glückwunsch! In deinem ersten Garten blüht jeder einzelne Topf!',
        ],
      ),
      es: words(
        [
          '¡Soy Violet! Hablo con las flores. Las educadas contestan.',
          'Ahora caben más flores. Han prometido compartir.',
          '¡Felicidades! ¡No queda ni una maceta vacía en el jardín!',
          '¿Quieres quitar',
          '¿Nos despedimos de',
          '¿Seguro que quieres arrancar',
        ],
        [
          '¡Qué alegría verte en casa! Soy Violet, y el erizo de la puerta se llama Henry.',
          '¡Felicidades! ¡No queda ni una maceta vacía en tu primer jardín!',
        ],
      ),
      fr: words(
        [
          "Moi, c'est Violet ! Je parle aux fleurs. Les plus polies répondent.",
          "Il y a de la place pour d'autres fleurs. Elles ont promis de partager.",
          "Bravo ! Il n'y a plus un seul pot vide dans ce jardin !",
          'Veux-tu déterrer',
          'On dit au revoir à',
          'Veux-tu vraiment déterrer',
        ],
        [
          "Bienvenue chez toi ! Moi, c'est Violet, et le hérisson du portail s'appelle Henry.",
          "Bravo ! Il n'y a plus un seul pot vide dans ton premier jardin !",
        ],
      ),
      pt: words(
        [
          'Sou a Violet! Falo com as flores. As bem-educadas respondem.',
          'Agora há lugar para mais flores. Prometeram partilhar.',
          'Parabéns! Não há um único vaso vazio neste jardim!',
          'Queres tirar',
          'Despedimo-nos de',
          'Tens a certeza de que queres arrancar',
        ],
        [
          'Que bom ver-te em casa! Sou a Violet, e o ouriço ao portão chama-se Henry.',
          'Parabéns! Não há um único vaso vazio no teu primeiro jardim!',
        ],
      ),
      'pt-br': words(
        [
          'Eu sou a Violet! Converso com as flores. As educadas respondem.',
          'Agora cabem mais flores. Elas prometeram dividir o espaço.',
          'Parabéns! Não sobrou nenhum vaso vazio neste jardim!',
          'Quer tirar',
          'Vamos nos despedir de',
          'Tem certeza de que quer arrancar',
        ],
        [
          'Boas-vindas à sua casa! Eu sou a Violet, e o ouriço no portão é o Henry.',
          'Parabéns! Não sobrou nenhum vaso vazio no seu primeiro jardim!',
        ],
      ),
      zh: words(
        [
          '我是 Violet！我会和花儿聊天，有礼貌的会回答我。',
          '现在能种更多花了。它们答应一起挤一挤。',
          '恭喜！这座花园里没有一个空花盆了！',
          '要挖出',
          '要和它说再见吗：',
          '确定要挖出',
        ],
        ['欢迎回家！我是 Violet，门口那只刺猬叫 Henry。', '恭喜！你的第一座花园里没有一个空花盆了！'],
      ),
    },
  },
  {
    name: 'Florian',
    key: 'gardener5',
    homeGardenId: 1,
    says: {
      en: words(
        [
          "Florian's the name. I have never lost a watering can. For long.",
          'More pots are free. My back says thank you for not asking it to carry them.',
          'Nice job! You have planted your garden completely!',
          'Do you want to unplant',
          'Shall I fetch the spade for',
          'Are you sure you want to dig up',
        ],
        [
          "This was your grandmother's garden. She left me the key, and a long list.",
          "Nice job! You have planted your grandmother's garden completely!",
        ],
      ),
      de: words(
        [
          'Florian mein Name. Ich habe noch nie eine Gießkanne verloren. Nicht für lange.',
          'Es sind mehr Töpfe frei. Mein Rücken dankt, dass er sie nicht tragen musste.',
          'Gut gemacht! In deinem Garten ist kein Topf mehr leer!',
          'Möchtest du ausgraben:',
          'Soll ich den Spaten holen für',
          'Willst du wirklich ausgraben:',
        ],
        [
          'Das war der Garten deiner Großmutter. Sie ließ mir den Schlüssel da, und eine lange Liste.',
          'Gut gemacht! Im Garten deiner Großmutter ist kein Topf mehr leer!',
        ],
      ),
      es: words(
        [
          'Me llamo Florian. Nunca he perdido una regadera. No por mucho tiempo.',
          'Hay más macetas libres. Mi espalda agradece no haberlas cargado.',
          '¡Buen trabajo! ¡En tu jardín florecen todas las macetas!',
          '¿Quieres quitar',
          '¿Traigo la pala para',
          '¿Seguro que quieres arrancar',
        ],
        [
          'Este era el jardín de tu abuela. Me dejó la llave y una lista muy larga.',
          '¡Buen trabajo! ¡En el jardín de tu abuela florecen todas las macetas!',
        ],
      ),
      fr: words(
        [
          "Florian, enchanté. Je n'ai jamais perdu un arrosoir. Pas longtemps.",
          "D'autres pots sont libres. Mon dos te remercie de ne pas les lui avoir confiés.",
          'Beau travail ! Tous les pots de ton jardin sont en fleurs !',
          'Veux-tu déterrer',
          'Je vais chercher la bêche pour',
          'Veux-tu vraiment déterrer',
        ],
        [
          "C'était le jardin de ta grand-mère. Elle m'a laissé la clé, et une longue liste.",
          'Beau travail ! Tous les pots du jardin de ta grand-mère sont en fleurs !',
        ],
      ),
      pt: words(
        [
          'Chamo-me Florian. Nunca perdi um regador. Não por muito tempo.',
          'Há mais vasos livres. As minhas costas agradecem não os terem carregado.',
          'Bom trabalho! Todos os vasos deste jardim estão em flor!',
          'Queres tirar',
          'Vou buscar a pá para',
          'Tens a certeza de que queres arrancar',
        ],
        [
          'Este era o jardim da tua avó. Deixou-me a chave e uma lista comprida.',
          'Bom trabalho! Todos os vasos do jardim da tua avó estão em flor!',
        ],
      ),
      'pt-br': words(
        [
          'Meu nome é Florian. Nunca perdi um regador. Não por muito tempo.',
          'Tem mais vasos livres. Minhas costas agradecem por não ter que carregar.',
          'Bom trabalho! Todos os vasos do seu jardim estão floridos!',
          'Quer tirar',
          'Busco a pá para',
          'Tem certeza de que quer arrancar',
        ],
        [
          'Este era o jardim da sua avó. Ela me deixou a chave e uma lista bem comprida.',
          'Bom trabalho! Todos os vasos do jardim da sua avó estão floridos!',
        ],
      ),
      zh: words(
        [
          '我叫 Florian。我从没弄丢过洒水壶，反正很快就找回来了。',
          '又有空花盆了。谢谢你没让我来搬，我的腰很感激。',
          '干得好！你花园里的每个花盆都开满了花！',
          '要挖出',
          '要我去拿铲子挖出',
          '确定要挖出',
        ],
        ['这是你外婆的花园。她把钥匙留给了我，还有一张长长的清单。', '干得好！你外婆花园里的每个花盆都开满了花！'],
      ),
    },
  },
];

/** As the game reads them. */
export const conversationsOf = (all: Gardener[]): CharacterConversation[] =>
  all.map(({ says, ...gardener }) => ({
    ...gardener,
    conversations: Object.fromEntries(
      Object.entries(says).map(([language, { everywhere, atHome }]) => [
        language,
        { gardenGeneric: everywhere, homeGardenIdConversations: { ...everywhere, ...atHome } },
      ]),
    ),
  }));
