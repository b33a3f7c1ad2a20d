import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { loadKitFont, secureStore, ThemedText } from '@vemora/ui';

loadKitFont();
secureStore.get('x').then(console.log);
const Stack = createNativeStackNavigator();
const Home = () => <ThemedText variant="display">Hello Uganda</ThemedText>;

export function Root() {
  return (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}
