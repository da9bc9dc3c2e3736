export const TOKEN = 60045;
/** What the one question of the event asks for. */
export const [MAIN, EXCHANGE, ACHIEVEMENTS] = [1, 2, 3];
export const KINDS = ['捕获令', '乾坤令', '海王令', '击杀令', '神魔令'];
