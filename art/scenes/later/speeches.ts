import { ConversationCharacterId as Who } from '../../../src/guidance/conversations/ConversationFile';
import type { Speech } from '../speeches';

/** The moon's gardener has come to stay for a year: what people tell her and each other. */
export const speeches = {
  autumn: [
    {
      character: Who.JASMINE,
      text: 'On the moon it is always the same time of year. Our guest has never seen an autumn! Shall we show her ours?',
      translations: {
        de: 'Auf dem Mond ist immer dieselbe Jahreszeit. Unser Gast hat noch nie einen Herbst gesehen! Zeigen wir ihr unseren?',
        es: 'En la luna siempre es la misma estación. ¡Nuestra invitada nunca ha visto un otoño! ¿Le enseñamos el nuestro?',
        fr: "Sur la lune, c'est toujours la même saison. Notre invitée n'a jamais vu d'automne ! On lui montre le nôtre ?",
        pt: 'Na lua é sempre a mesma estação. A nossa convidada nunca viu um outono! Vamos mostrar-lhe o nosso?',
        'pt-br': 'Na lua é sempre a mesma estação. Nossa convidada nunca viu um outono! Vamos mostrar o nosso?',
        zh: '月亮上永远是同一个季节。我们的客人从没见过秋天！带她看看我们的秋天吧？',
      },
    },
    {
      character: Who.FLORIAN,
      text: 'I raked all the leaves into one heap. Then I fell in. Twice, to be sure.',
      translations: {
        de: 'Ich habe alle Blätter zu einem Haufen geharkt. Dann bin ich hineingefallen. Zweimal, zur Sicherheit.',
        es: 'Rastrillé todas las hojas en un montón. Luego me caí dentro. Dos veces, para estar seguro.',
        fr: "J'ai ratissé toutes les feuilles en un tas. Puis je suis tombé dedans. Deux fois, pour être sûr.",
        pt: 'Juntei todas as folhas num monte. Depois caí lá dentro. Duas vezes, para ter a certeza.',
        'pt-br': 'Juntei todas as folhas num monte. Depois caí dentro. Duas vezes, para ter certeza.',
        zh: '我把叶子全耙成一堆，然后掉了进去。掉了两次，确认一下。',
      },
    },
  ],
  nights: [
    {
      character: Who.JASMINE,
      text: "She can't sleep: our nights are so full of sounds. Let's go and see who makes them all.",
      translations: {
        de: 'Sie kann nicht schlafen: Unsere Nächte sind so voller Geräusche. Gehen wir nachsehen, wer die alle macht.',
        es: 'No puede dormir: nuestras noches están llenas de sonidos. Vamos a ver quién los hace.',
        fr: "Elle n'arrive pas à dormir : nos nuits sont pleines de bruits. Allons voir qui les fait.",
        pt: 'Ela não consegue dormir: as nossas noites são cheias de sons. Vamos ver quem os faz.',
        'pt-br': 'Ela não consegue dormir: nossas noites são cheias de sons. Vamos ver quem faz todos eles.',
        zh: '她睡不着：我们的夜晚声音太多了。去看看都是谁发出来的吧。',
      },
    },
    {
      character: Who.VIOLET,
      text: 'Eleven frogs, one owl, and somebody who eats cookies in bed. The cookies were me.',
      translations: {
        de: 'Elf Frösche, eine Eule und jemand, der im Bett Kekse isst. Die Kekse, das war ich.',
        es: 'Once ranas, un búho y alguien que come galletas en la cama. Lo de las galletas fui yo.',
        fr: "Onze grenouilles, une chouette et quelqu'un qui mange des biscuits au lit. Les biscuits, c'était moi.",
        pt: 'Onze rãs, uma coruja e alguém que come bolachas na cama. A das bolachas sou eu.',
        'pt-br': 'Onze sapos, uma coruja e alguém que come biscoito na cama. A do biscoito sou eu.',
        zh: '十一只青蛙，一只猫头鹰，还有人在床上吃饼干。吃饼干的是我。',
      },
    },
  ],
  snow: [
    {
      character: Who.JASMINE,
      text: 'This morning it was so quiet that she woke up. Everything is white, and she believes the moon has come to visit her!',
      translations: {
        de: 'Heute früh war es so still, dass sie aufgewacht ist. Alles ist weiß, und sie glaubt, der Mond sei zu Besuch gekommen!',
        es: 'Esta mañana había tanto silencio que se despertó. Todo está blanco, ¡y cree que la luna ha venido a visitarla!',
        fr: "Ce matin, c'était si calme qu'elle s'est réveillée. Tout est blanc, et elle croit que la lune est venue la voir !",
        pt: 'Esta manhã estava tanto silêncio que ela acordou. Está tudo branco, e ela julga que a lua veio visitá-la!',
        'pt-br': 'Hoje cedo estava tão quieto que ela acordou. Está tudo branco, e ela acha que a lua veio visitá-la!',
        zh: '今天早上安静得让她醒了过来。到处一片白，她以为月亮来看她了！',
      },
    },
    {
      character: Who.MS_BROWN,
      text: "I've knitted mittens for her. Three. One never knows.",
      translations: {
        de: 'Ich habe ihr Fäustlinge gestrickt. Drei. Man weiß ja nie.',
        es: 'Le he tejido manoplas. Tres. Nunca se sabe.',
        fr: 'Je lui ai tricoté des moufles. Trois. On ne sait jamais.',
        pt: 'Tricotei-lhe luvas. Três. Nunca se sabe.',
        'pt-br': 'Tricotei luvas para ela. Três. Nunca se sabe.',
        zh: '我给她织了手套。三只。有备无患嘛。',
      },
    },
  ],
  fair: [
    {
      character: Who.JASMINE,
      text: 'Mail from the moon! Her neighbors are holding a fair up there, with a Ferris wheel, so that she can see them wave.',
      translations: {
        de: 'Post vom Mond! Ihre Nachbarn feiern dort oben ein Fest mit einem Riesenrad, damit sie sie winken sieht.',
        es: '¡Correo de la luna! Sus vecinos celebran allí una feria con una noria, para que los vea saludar.',
        fr: "Du courrier de la lune ! Ses voisins font la fête là-haut, avec une grande roue, pour qu'elle les voie saluer.",
        pt: 'Correio da lua! Os vizinhos dela fazem lá em cima uma feira com roda gigante, para que ela os veja acenar.',
        'pt-br':
          'Correio da lua! Os vizinhos dela montaram um parque lá em cima, com roda-gigante, para ela ver os acenos.',
        zh: '月亮来信啦！她的邻居在上面办了游乐会，还有摩天轮，好让她看见他们挥手。',
      },
    },
    {
      character: Who.DR_HARGOVE,
      text: 'Then we need the telescope. The spot on the lens is jam. I have examined it thoroughly.',
      translations: {
        de: 'Dann brauchen wir das Fernrohr. Der Fleck auf der Linse ist Marmelade. Ich habe ihn gründlich untersucht.',
        es: 'Entonces necesitamos el telescopio. La mancha de la lente es mermelada. La he examinado a fondo.',
        fr: "Alors il nous faut le télescope. La tache sur la lentille, c'est de la confiture. Je l'ai examinée à fond.",
        pt: 'Então precisamos do telescópio. A mancha na lente é compota. Examinei-a a fundo.',
        'pt-br': 'Então precisamos do telescópio. A mancha na lente é geleia. Examinei a fundo.',
        zh: '那就需要望远镜了。镜片上的斑点是果酱，我已经彻底研究过了。',
      },
    },
  ],
  keepsakes: [
    {
      character: Who.JASMINE,
      text: 'She would like to take something home from every place. From the sea, she says, preferably the sea.',
      translations: {
        de: 'Sie möchte von überall etwas mit nach Hause nehmen. Vom Meer, sagt sie, am liebsten das Meer.',
        es: 'Quiere llevarse a casa algo de cada lugar. Del mar, dice, lo que más le gustaría es el mar.',
        fr: 'Elle aimerait rapporter quelque chose de partout. De la mer, dit-elle, plutôt la mer elle-même.',
        pt: 'Ela gostava de levar para casa algo de todo o lado. Do mar, diz ela, de preferência o mar.',
        'pt-br': 'Ela quer levar para casa alguma coisa de cada lugar. Do mar, diz ela, de preferência o mar.',
        zh: '她想从每个地方带点东西回家。海边嘛，她说，最好把大海带走。',
      },
    },
    {
      character: Who.ROSE,
      text: "I've put it into a shell. Hold it to your ear: it all fits in!",
      translations: {
        de: 'Ich habe es in eine Muschel getan. Halt sie ans Ohr: Es passt ganz hinein!',
        es: 'Lo he metido en una caracola. Acércatela al oído: ¡cabe entero!',
        fr: "Je l'ai mise dans un coquillage. Colle-le à ton oreille : elle y tient tout entière !",
        pt: 'Pu-lo dentro de um búzio. Encosta-o ao ouvido: cabe todo!',
        'pt-br': 'Coloquei dentro de uma concha. Encoste no ouvido: cabe todinho!',
        zh: '我把它装进贝壳里了。放到耳边听听：全都装下了！',
      },
    },
  ],
  lostSeeds: [
    {
      character: Who.JASMINE,
      isSad: true,
      text: 'Her bag of seeds is gone, and everything lies under the snow! Without them there will be no garden on the moon.',
      translations: {
        de: 'Ihr Beutel mit den Samen ist weg, und alles liegt unter dem Schnee! Ohne sie gibt es keinen Garten auf dem Mond.',
        es: '¡Ha desaparecido su bolsa de semillas, y todo está bajo la nieve! Sin ellas no habrá jardín en la luna.',
        fr: 'Son sac de graines a disparu, et tout est sous la neige ! Sans elles, plus de jardin sur la lune.',
        pt: 'O saco de sementes dela desapareceu, e está tudo debaixo da neve! Sem elas não haverá jardim na lua.',
        'pt-br': 'O saquinho de sementes dela sumiu, e está tudo debaixo da neve! Sem elas não vai ter jardim na lua.',
        zh: '她的种子袋不见了，到处都被雪盖着！没有种子，月亮上就没有花园了。',
      },
    },
    {
      character: Who.DAISY,
      text: 'Then we follow the footprints! These are from boots. And those are from... a penguin?',
      translations: {
        de: 'Dann folgen wir den Spuren! Die sind von Stiefeln. Und die da von ... einem Pinguin?',
        es: '¡Pues sigamos las huellas! Estas son de botas. Y esas son de... ¿un pingüino?',
        fr: 'Alors suivons les traces ! Celles-ci, ce sont des bottes. Et celles-là... un manchot ?',
        pt: 'Então seguimos as pegadas! Estas são de botas. E aquelas são de... um pinguim?',
        'pt-br': 'Então vamos seguir as pegadas! Estas são de botas. E aquelas são de... um pinguim?',
        zh: '那就跟着脚印走！这些是靴子的。那些是……企鹅的？',
      },
    },
  ],
  spring: [
    {
      character: Who.JASMINE,
      text: 'Now we know where the seeds were: in the ground! Overnight the whole valley has begun to flower.',
      translations: {
        de: 'Jetzt wissen wir, wo die Samen waren: in der Erde! Über Nacht hat das ganze Tal zu blühen begonnen.',
        es: 'Ahora sabemos dónde estaban las semillas: ¡en la tierra! De la noche a la mañana ha florecido todo el valle.',
        fr: 'Maintenant on sait où étaient les graines : dans la terre ! En une nuit, toute la vallée a fleuri.',
        pt: 'Agora sabemos onde estavam as sementes: na terra! De um dia para o outro, o vale inteiro começou a florir.',
        'pt-br':
          'Agora sabemos onde estavam as sementes: na terra! Da noite para o dia, o vale inteiro começou a florescer.',
        zh: '现在知道种子在哪儿了：在地里！一夜之间，整个山谷都开花了。',
      },
    },
    {
      character: Who.MRS_WALLACE,
      text: 'And my best vase has come back, dear. With tadpoles in it.',
      translations: {
        de: 'Und meine beste Vase ist wieder da, Liebes. Mit Kaulquappen darin.',
        es: 'Y mi mejor jarrón ha vuelto, cielo. Con renacuajos dentro.',
        fr: 'Et mon plus beau vase est revenu, figure-toi. Avec des têtards dedans.',
        pt: 'E a minha melhor jarra voltou, imagina. Com girinos lá dentro.',
        'pt-br': 'E o meu melhor vaso voltou, meu bem. Com girinos dentro.',
        zh: '我最好的花瓶也回来了，亲爱的。里面有蝌蚪。',
      },
    },
  ],
  farewell: [
    {
      character: Who.JASMINE,
      text: "Tonight the moon is full, and she has to go home. Let's give her a farewell that can be seen from up there!",
      translations: {
        de: 'Heute Nacht ist Vollmond, und sie muss nach Hause. Bereiten wir ihr einen Abschied, den man von dort oben sieht!',
        es: 'Esta noche hay luna llena y tiene que volver a casa. ¡Démosle una despedida que se vea desde allí arriba!',
        fr: "Ce soir, c'est la pleine lune, et elle doit rentrer. Offrons-lui un adieu qu'on verra de là-haut !",
        pt: 'Hoje é lua cheia, e ela tem de voltar para casa. Vamos dar-lhe uma despedida que se veja lá de cima!',
        'pt-br':
          'Hoje é lua cheia, e ela precisa voltar para casa. Vamos fazer uma despedida que dê para ver lá de cima!',
        zh: '今晚满月，她该回家了。给她办一场在天上也能看见的告别会吧！',
      },
    },
    {
      character: Who.FLORIAN,
      text: "I've made sandwiches for her journey. Seven! All of them are still there.",
      translations: {
        de: 'Ich habe Brote für ihre Reise gemacht. Sieben! Und alle sind noch da.',
        es: 'Le he preparado bocadillos para el viaje. ¡Siete! Y todavía están todos.',
        fr: 'Je lui ai préparé des sandwichs pour le voyage. Sept ! Et ils sont encore tous là.',
        pt: 'Fiz sandes para a viagem dela. Sete! E ainda lá estão todas.',
        'pt-br': 'Fiz sanduíches para a viagem dela. Sete! E ainda estão todos aqui.',
        zh: '我给她做了路上吃的三明治。七个！而且一个都没少。',
      },
    },
  ],
  greeting: [
    {
      character: Who.DAISY,
      text: 'Look, a new light on the moon! She has arrived.',
      translations: {
        de: 'Schau, ein neues Licht auf dem Mond! Sie ist angekommen.',
        es: '¡Mira, una luz nueva en la luna! Ha llegado.',
        fr: 'Regarde, une nouvelle lumière sur la lune ! Elle est arrivée.',
        pt: 'Olha, uma luz nova na lua! Ela chegou.',
        'pt-br': 'Olha, uma luz nova na lua! Ela chegou.',
        zh: '看，月亮上有一盏新的灯！她到了。',
      },
    },
    {
      character: Who.JASMINE,
      text: "That's her greenhouse. And ours is shining back.",
      translations: {
        de: 'Das ist ihr Gewächshaus. Und unseres leuchtet zurück.',
        es: 'Es su invernadero. Y el nuestro le responde con su luz.',
        fr: "C'est sa serre. Et la nôtre lui répond.",
        pt: 'É a estufa dela. E a nossa responde com a sua luz.',
        'pt-br': 'É a estufa dela. E a nossa responde com sua luz.',
        zh: '那是她的温室。我们的也亮着灯，在回应她。',
      },
    },
  ],
} satisfies Record<string, Speech[]>;
