import type { ConversationLine } from '../../src/guidance/conversations/ConversationFile';
import { ConversationCharacterId as Who } from '../../src/guidance/conversations/ConversationFile';

/** What somebody says. The player reads it in the own language. */
export interface Speech extends ConversationLine {
  isSad?: boolean;
  translations: Record<Language, string>;
}

type Language = 'de' | 'es' | 'fr' | 'pt' | 'pt-br' | 'zh';

/** Greetings at the chapters' beginnings, and before the last level of some. Two short lines are enough. */
export const speeches = {
  greenhouse: [
    {
      character: Who.JASMINE,
      text: 'Good morning! The old greenhouse has been asleep for years, but look: the sun still finds the way in.',
      translations: {
        de: 'Guten Morgen! Das alte Gewächshaus schläft seit Jahren, aber schau: Die Sonne findet noch herein.',
        es: '¡Buenos días! El viejo invernadero lleva años dormido, pero mira: el sol aún encuentra la entrada.',
        fr: 'Bonjour ! La vieille serre dort depuis des années, mais regarde : le soleil trouve encore son chemin.',
        pt: 'Bom dia! A velha estufa dorme há anos, mas olha: o sol ainda encontra a entrada.',
        'pt-br': 'Bom dia! A velha estufa dorme há anos, mas olha só: o sol ainda acha a entrada.',
        zh: '早上好！老温室睡了好多年，可是你看：阳光还是找得到路进来。',
      },
    },
    {
      character: Who.DAISY,
      text: "So did the mole! Come on, let's wake everybody up.",
      translations: {
        de: 'Der Maulwurf auch! Komm, wir wecken sie alle auf.',
        es: '¡Y el topo también! Ven, vamos a despertarlos a todos.',
        fr: 'La taupe aussi ! Viens, on va réveiller tout le monde.',
        pt: 'E a toupeira também! Anda, vamos acordar toda a gente.',
        'pt-br': 'E a toupeira também! Vem, vamos acordar todo mundo.',
        zh: '鼹鼠也找到了！来，我们把大家都叫醒吧。',
      },
    },
  ],
  harbour: [
    {
      character: Who.JASMINE,
      text: 'There was a letter from the harbor in the attic: seeds from far away are waiting there for our garden. Can you smell the sea?',
      translations: {
        de: 'Auf dem Dachboden lag ein Brief vom Hafen: Dort warten Samen von weit her auf unseren Garten. Riechst du schon das Meer?',
        es: 'En el desván había una carta del puerto: allí esperan semillas de muy lejos para nuestro jardín. ¿Hueles ya el mar?',
        fr: 'Dans le grenier, il y avait une lettre du port : des graines venues de loin y attendent notre jardin. Tu sens déjà la mer ?',
        pt: 'No sótão estava uma carta do porto: sementes de muito longe esperam lá pelo nosso jardim. Já te cheira a mar?',
        'pt-br':
          'No sótão tinha uma carta do porto: sementes de muito longe esperam lá pelo nosso jardim. Já sente o cheiro do mar?',
        zh: '阁楼里有一封从港口寄来的信：远方的种子正在那里等着我们的花园。闻到海的味道了吗？',
      },
    },
    {
      character: Who.FLORIAN,
      text: "I've packed a map, sunscreen and seven sandwiches. Well, six.",
      translations: {
        de: 'Ich habe eine Karte, Sonnencreme und sieben Brote eingepackt. Na gut, sechs.',
        es: 'Llevo un mapa, crema solar y siete bocadillos. Bueno, seis.',
        fr: "J'ai pris une carte, de la crème solaire et sept sandwichs. Enfin, six.",
        pt: 'Pus na mala um mapa, protetor solar e sete sandes. Bom, seis.',
        'pt-br': 'Coloquei na mala um mapa, protetor solar e sete sanduíches. Tá bom, seis.',
        zh: '我带了地图、防晒霜和七个三明治。好吧，六个。',
      },
    },
  ],
  toymaker: [
    {
      character: Who.JASMINE,
      isSad: true,
      text: "It's pouring, and the toymaker's lamp is still on! Half of his toys have gone astray, and they have a train to catch.",
      translations: {
        de: 'So ein Regen, und beim Spielzeugmacher brennt noch Licht! Die Hälfte seiner Spielsachen ist verschwunden, dabei müssen sie zum Zug.',
        es: '¡Cómo llueve, y el juguetero aún tiene la luz encendida! Ha perdido la mitad de sus juguetes, y tienen que tomar un tren.',
        fr: "Quelle pluie, et la lampe du fabricant de jouets brille encore ! La moitié de ses jouets s'est égarée, et ils ont un train à prendre.",
        pt: 'Que chuva, e o fabricante de brinquedos ainda tem a luz acesa! Metade dos brinquedos perdeu-se, e eles têm um comboio para apanhar.',
        'pt-br':
          'Que chuva, e a luz do fabricante de brinquedos ainda está acesa! Metade dos brinquedos sumiu, e eles têm um trem para pegar.',
        zh: '好大的雨，玩具匠的灯还亮着！他的玩具丢了一半，可它们还要赶火车呢。',
      },
    },
    {
      character: Who.DAISY,
      text: "Toys go by train? Then I'm a doll today! I can sit still for ages. Nearly.",
      translations: {
        de: 'Spielzeug fährt Zug? Dann bin ich heute eine Puppe! Ich kann ewig still sitzen. Fast.',
        es: '¿Los juguetes viajan en tren? ¡Entonces hoy soy una muñeca! Sé estar quieta durante horas. Casi.',
        fr: "Les jouets prennent le train ? Alors aujourd'hui, je suis une poupée ! Je sais rester sage pendant des heures. Presque.",
        pt: 'Os brinquedos andam de comboio? Então hoje sou uma boneca! Consigo estar quieta horas a fio. Quase.',
        'pt-br': 'Brinquedos andam de trem? Então hoje eu sou uma boneca! Consigo ficar quietinha por horas. Quase.',
        zh: '玩具也坐火车？那我今天就是洋娃娃！我能一动不动坐好久。差不多吧。',
      },
    },
  ],
  farm: [
    {
      character: Who.JASMINE,
      text: 'A card from the captain! An old friend of the valley kept every flower she ever loved. First stop: her farm, where the road begins!',
      translations: {
        de: 'Eine Karte vom Kapitän! Eine alte Freundin des Tals hat jede Blume aufgehoben, die sie je geliebt hat. Zuerst zu ihrem Hof, wo der Weg beginnt!',
        es: '¡Una postal del capitán! Una vieja amiga del valle guardó todas las flores que amó. ¡Primero a su granja, donde empieza el camino!',
        fr: "Une carte du capitaine ! Une vieille amie de la vallée a gardé toutes les fleurs qu'elle a aimées. D'abord sa ferme, là où commence la route !",
        pt: 'Um postal do capitão! Uma velha amiga do vale guardou todas as flores que amou. Primeira paragem: a quinta dela, onde começa o caminho!',
        'pt-br':
          'Um cartão-postal do capitão! Uma velha amiga do vale guardou todas as flores que amou. Primeiro, a fazenda dela, onde começa a estrada!',
        zh: '船长寄来了明信片！山谷的一位老朋友，把她爱过的每一朵花都留着。先去她的农场，路就从那里开始！',
      },
    },
    {
      character: Who.MRS_WALLACE,
      text: 'One of those flowers left in my best vase. Do ask about it, dear!',
      translations: {
        de: 'Eine davon ist in meiner besten Vase ausgezogen. Frag doch mal danach, Liebes!',
        es: 'Una de esas flores se fue en mi mejor jarrón. ¡Pregunta por él, cielo!',
        fr: "L'une d'elles est partie dans mon plus beau vase. Demande donc où il est, tu veux bien ?",
        pt: 'Uma dessas flores foi-se embora na minha melhor jarra. Pergunta pela jarra, sim?',
        'pt-br': 'Uma dessas flores foi embora no meu melhor vaso. Pergunte por ele, meu bem!',
        zh: '有一朵是插在我最好的花瓶里带走的。记得帮我问问花瓶，亲爱的！',
      },
    },
  ],
  library: [
    {
      character: Who.JASMINE,
      text: 'One flower is still missing, and nobody knows its name. If it was ever written down, then in the old library.',
      translations: {
        de: 'Eine Blume fehlt noch, und keiner weiß, wie sie heißt. Wenn es je aufgeschrieben wurde, dann in der alten Bibliothek.',
        es: 'Todavía falta una flor, y nadie sabe su nombre. Si alguien lo escribió alguna vez, está en la vieja biblioteca.',
        fr: "Il manque encore une fleur, et personne ne connaît son nom. S'il a été écrit un jour, c'est dans la vieille bibliothèque.",
        pt: 'Ainda falta uma flor, e ninguém sabe o nome dela. Se alguma vez foi escrito, está na velha biblioteca.',
        'pt-br': 'Ainda falta uma flor, e ninguém sabe o nome dela. Se um dia foi escrito, está na velha biblioteca.',
        zh: '还缺一朵花，谁也不知道它的名字。要是有人写下来过，那一定在老图书馆里。',
      },
    },
    {
      character: Who.DR_HARGOVE,
      text: 'Aisle nine, behind the dragon. Do whisper: he wakes up whenever somebody says breakfast.',
      translations: {
        de: 'Gang neun, hinter dem Drachen. Bitte flüstern: Er wacht auf, sobald jemand Frühstück sagt.',
        es: 'Pasillo nueve, detrás del dragón. Y en voz baja: se despierta en cuanto alguien dice desayuno.',
        fr: "Allée neuf, derrière le dragon. Et chuchote : il se réveille dès qu'on dit petit-déjeuner.",
        pt: 'Corredor nove, atrás do dragão. E fala baixinho: ele acorda sempre que alguém diz pequeno-almoço.',
        'pt-br': 'Corredor nove, atrás do dragão. E fale baixinho: ele acorda sempre que alguém diz café da manhã.',
        zh: '第九排，在龙的后面。请小声点：一听到有人说早餐，它就会醒。',
      },
    },
  ],
  parcel: [
    {
      character: Who.JASMINE,
      text: 'A parcel, and no sender on it! Inside lies one single seed, and it hums.',
      translations: {
        de: 'Ein Paket ohne Absender! Darin liegt ein einziger Samen, und er summt.',
        es: '¡Un paquete sin remitente! Dentro hay una sola semilla, y tararea.',
        fr: 'Un colis sans expéditeur ! Dedans, une seule graine, et elle fredonne.',
        pt: 'Uma encomenda sem remetente! Lá dentro há uma única semente, e ela cantarola.',
        'pt-br': 'Um pacote sem remetente! Dentro dele, uma única semente, e ela cantarola.',
        zh: '一个没写寄件人的包裹！里面只有一颗种子，它还在哼歌。',
      },
    },
    {
      character: Who.ROSE,
      text: 'I hummed back, and now it knows two songs! The postmaster will tell us where that stamp comes from.',
      translations: {
        de: 'Ich habe zurückgesummt, jetzt kann er zwei Lieder! Der Postmeister weiß bestimmt, woher die Marke kommt.',
        es: 'Yo le tarareé otra, ¡y ahora sabe dos canciones! El jefe de correos nos dirá de dónde viene ese sello.',
        fr: "Je lui ai répondu, et maintenant elle connaît deux chansons ! Le postier saura d'où vient ce timbre.",
        pt: 'Cantarolei também, e agora já sabe duas canções! O chefe dos correios há de saber de onde vem aquele selo.',
        'pt-br': 'Cantarolei outra, e agora ela sabe duas músicas! O chefe do correio vai dizer de onde vem esse selo.',
        zh: '我也哼给它听，现在它会两首歌了！这枚邮票从哪儿来，邮局局长一定知道。',
      },
    },
  ],
  glow: [
    {
      character: Who.JASMINE,
      text: 'The humming seed has sprouted, and it glows in the dark! Who plants flowers that shine?',
      translations: {
        de: 'Der summende Samen ist aufgegangen, und er leuchtet im Dunkeln! Wer pflanzt denn Blumen, die leuchten?',
        es: '¡La semilla que tararea ha brotado, y brilla en la oscuridad! ¿Quién planta flores que dan luz?',
        fr: 'La graine qui fredonne a germé, et elle luit dans le noir ! Qui plante des fleurs qui brillent ?',
        pt: 'A semente que cantarola germinou, e brilha no escuro! Quem planta flores que dão luz?',
        'pt-br': 'A semente que cantarola brotou, e brilha no escuro! Quem planta flores que dão luz?',
        zh: '会哼歌的种子发芽了，还在黑暗里发光！是谁在种会发光的花？',
      },
    },
    {
      character: Who.VIOLET,
      text: "Somebody with a sweet tooth. There's a trail of sugar in the snow! I tasted it, for science.",
      translations: {
        de: 'Jemand, der gern nascht. Im Schnee ist eine Spur aus Zucker! Ich habe gekostet, für die Wissenschaft.',
        es: 'Alguien muy goloso. ¡Hay un rastro de azúcar en la nieve! Lo he probado, por la ciencia.',
        fr: "Quelqu'un de gourmand. Il y a une traînée de sucre dans la neige ! J'ai goûté, pour la science.",
        pt: 'Alguém muito guloso. Há um rasto de açúcar na neve! Eu provei, pela ciência.',
        'pt-br': 'Alguém bem guloso. Tem um rastro de açúcar na neve! Eu provei, pela ciência.',
        zh: '一个爱吃甜食的人。雪地里有一道糖的痕迹！我尝过了，为了科学。',
      },
    },
  ],
  moon: [
    {
      character: Who.JASMINE,
      text: 'So this is where the humming seeds come from: a garden on the moon!',
      translations: {
        de: 'Daher kommen also die summenden Samen: aus einem Garten auf dem Mond!',
        es: 'Así que de aquí vienen las semillas que tararean: ¡de un jardín en la luna!',
        fr: "Voilà donc d'où viennent les graines qui fredonnent : d'un jardin sur la lune !",
        pt: 'Então é daqui que vêm as sementes que cantarolam: de um jardim na lua!',
        'pt-br': 'Então é daqui que vêm as sementes que cantarolam: de um jardim na lua!',
        zh: '原来会哼歌的种子是从这里来的：月亮上的花园！',
      },
    },
    {
      character: Who.DAISY,
      text: "And we've come empty-handed? Quick, what did we bring?",
      translations: {
        de: 'Und wir kommen mit leeren Händen? Schnell, was haben wir dabei?',
        es: '¿Y venimos con las manos vacías? Rápido, ¿qué hemos traído?',
        fr: "Et on arrive les mains vides ? Vite, qu'est-ce qu'on a apporté ?",
        pt: 'E vimos de mãos a abanar? Depressa, o que é que trouxemos?',
        'pt-br': 'E a gente chega de mãos vazias? Rápido, o que trouxemos?',
        zh: '我们就空着手来吗？快看看，都带了些什么？',
      },
    },
  ],
  visit: [
    {
      character: Who.JASMINE,
      text: 'The moon gardener is coming to visit us! When exactly? The old clockmaker will know.',
      translations: {
        de: 'Die Mondgärtnerin kommt uns besuchen! Wann genau? Das weiß der alte Uhrmacher.',
        es: '¡La jardinera de la luna viene a visitarnos! ¿Cuándo, exactamente? El viejo relojero lo sabrá.',
        fr: 'La jardinière de la lune vient nous voir ! Quand exactement ? Le vieil horloger le saura.',
        pt: 'A jardineira da lua vem visitar-nos! Quando, ao certo? O velho relojoeiro há de saber.',
        'pt-br': 'A jardineira da lua vem nos visitar! Quando, exatamente? O velho relojoeiro deve saber.',
        zh: '月亮园丁要来看我们啦！到底是什么时候？老钟表匠一定知道。',
      },
    },
    {
      character: Who.MS_BROWN,
      isSad: true,
      text: "And nothing is washed, painted or baked yet! I'll do the baking. Most of it will even reach the table.",
      translations: {
        de: 'Und noch ist nichts gewaschen, gestrichen oder gebacken! Ich backe. Das meiste kommt sogar auf den Tisch.',
        es: '¡Y aún no hay nada lavado, pintado ni horneado! Yo hago los pasteles. Casi todos llegarán a la mesa.',
        fr: "Et rien n'est encore lavé, peint ni cuit ! Je m'occupe des gâteaux. Presque tous arriveront sur la table.",
        pt: 'E ainda não há nada lavado, pintado nem no forno! Eu trato dos bolos. Quase todos vão chegar à mesa.',
        'pt-br': 'E nada foi lavado, pintado nem assado ainda! Eu cuido dos bolos. Quase todos vão chegar à mesa.',
        zh: '可是什么都还没洗、没刷、没烤呢！我来烤蛋糕。大部分都会端上桌的。',
      },
    },
  ],
  arrival: [
    {
      character: Who.DAISY,
      text: 'Look up, everybody, here she comes!',
      translations: {
        de: 'Schaut alle nach oben, da kommt sie!',
        es: '¡Todos a mirar arriba, ahí viene!',
        fr: 'Levez tous les yeux, la voilà !',
        pt: 'Olhem todos para cima, lá vem ela!',
        'pt-br': 'Olhem todos para cima, lá vem ela!',
        zh: '大家快抬头，她来啦！',
      },
    },
    {
      character: Who.JASMINE,
      text: 'And all of this began with one old greenhouse. And with you.',
      translations: {
        de: 'Und das alles hat mit einem alten Gewächshaus angefangen. Und mit dir.',
        es: 'Y todo esto empezó con un viejo invernadero. Y contigo.',
        fr: 'Et tout cela a commencé avec une vieille serre. Et avec toi.',
        pt: 'E tudo isto começou com uma velha estufa. E contigo.',
        'pt-br': 'E tudo isso começou com uma velha estufa. E com você.',
        zh: '这一切，都是从一座老温室开始的。还有你。',
      },
    },
  ],
} satisfies Record<string, Speech[]>;
